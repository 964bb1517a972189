using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A character on a card with its grade and level. A layout may tell whom it shows: <c>code="C_QZ01_001"</c>.</summary>
public sealed class CharacterIcon : Component
{
    /// <summary>The ground of each grade, beginning with 1.</summary>
    static readonly string[] grounds = ["tile_blue", "tile", "tile_yellow", "tile_pink", "tile_orange"];

    public SpriteView img_Ground;
    public SpriteView img_Character;
    public ZNLabel txt_Level;
    public List<SceneObject> obj_Stars;

    /// <summary>Whom it shows until it is told otherwise.</summary>
    public string Code { get; set; } = "";

    public void Show(CharacterData character) => Show(character.charCode, character.exp);

    /// <param name="experience">Null for a character that the player doesn't have; it shows no level.</param>
    public void Show(string charCode, int? experience)
    {
        Code = "";
        if (MasterData.instance.GetCharInfoData(charCode) is not { } row)
            return;
        GOHelper.SetCharacterIcon(img_Character, row.tier, charCode);
        img_Ground.SpriteName = grounds[row.tier - 1];
        for (var i = 0; i < obj_Stars.Count; i++)
            obj_Stars[i].Active = i < row.tier;
        txt_Level.Object.Active = experience != null;
        if (experience is { } reached)
            txt_Level.Format("COM_LV", GOHelper.GetShownLevel(reached, row.tier));
    }

    protected override void OnCreated()
    {
        if (Code != "")
            Show(Code, 0);
    }
}
