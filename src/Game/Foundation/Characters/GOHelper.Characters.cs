using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Characters by their codes: "C_QZ02_004" is QZ of the second tier in the clothes number 004.</summary>
public static partial class GOHelper
{
    const string DefaultCharacter = "C_QJ01_001";
    const int TypeLength = 2;

    /// <summary>Puts the figure of a character below an object. Its feet stand on the place.</summary>
    /// <param name="character">Empty for the default one.</param>
    /// <param name="animCompleteDel">Hears of the end of each round of an animation.</param>
    public static FigureView InstantiateCharacter(string? character, SceneObject parent, Vector2 localPos, Vector2 localScale, int sortingOrder, Action<string>? animCompleteDel = null)
    {
        var code = string.IsNullOrEmpty(character) ? DefaultCharacter : character;
        return Stand(code, code, parent, localPos, localScale, sortingOrder, animCompleteDel);
    }

    /// <summary>The same for a team battle; an empty code gives nobody.</summary>
    public static FigureView? InstantiateCharacterForTeamBattle(string? character, SceneObject parent, Vector2 localPos, Vector2 localScale, int sortingOrder, Action<string>? animCompleteDel = null) =>
        string.IsNullOrEmpty(character) ? null : Stand(character, character.Replace("C_", "DB_"), parent, localPos, localScale, sortingOrder, animCompleteDel);

    /// <summary>"C_QY" of "C_QY01_001", and "DB_QY" of its figure in a team battle.</summary>
    public static string ParseCharacterType(string code) => code[..((code.StartsWith("DB_", StringComparison.Ordinal) ? 3 : 2) + TypeLength)];

    /// <summary>Lets a figure of a layout be the character of a code.</summary>
    public static void SetCharacter(FigureView figure, string charCode) =>
        (figure.Character, figure.Costume) = (ParseCharacterType(charCode)[^TypeLength..], charCode[(charCode.LastIndexOf('_') + 1)..]);

    /// <param name="applySound">With the voice of the character.</param>
    public static void setCharacterAnimation(FigureView? skel, string animName, bool loop = false, bool applySound = false)
    {
        if (!skel.Alive())
            return;
        skel.Play(animName, loop);
        if (applySound)
            SoundManager.instance.playCharSound(skel.Object.Name.Replace("DB_", "C_"), animName);
    }

    /// <summary>Draws the head of a character. One without a picture leaves the sprite empty.</summary>
    public static void SetCharacterIcon(SpriteView sprite, int _tierNo, string _charCode)
    {
        var name = $"C_0{_tierNo}_{_charCode[(_charCode.LastIndexOf('_') + 1)..]}";
        if (sprite.Atlas?.Name != name || sprite.Atlas.Find(_charCode) == null)
        {
            var atlas = ResourceManager.instance.Load<Atlas>("charactersprite/" + name, name, piece: false);
            sprite.Atlas = atlas?.Find(_charCode) != null ? atlas : World.Current.Resources.FindAtlas(name);
        }
        sprite.SpriteName = sprite.Atlas == null ? "" : _charCode;
    }

    /// <summary>Draws the head of a character that the tables know; an unknown one changes nothing.</summary>
    /// <param name="halfBody">Moves it to the place that its kind has in lists.</param>
    /// <param name="ratio">Gives it the size of its kind.</param>
    public static void SetCharacterIcon(SpriteView character, string charCode, bool halfBody = false, bool ratio = false)
    {
        var data = MasterData.instance;
        if (data.GetCharInfoData(charCode) is not { } row)
            return;
        SetCharacterIcon(character, row.tier, charCode);
        if (halfBody)
            character.Object.Position = new(0, MathF.Round(data.GetBasicCharIconLocalScale(row.chartype) * 0.00001f * character.Size.Y));
        if (ratio)
            character.Object.Scale = new(data.GetBasicCharLocalScaleRatio(row.chartype) * 0.01f);
    }

    static FigureView Stand(string code, string name, SceneObject parent, Vector2 place, Vector2 scale, int sortingOrder, Action<string>? completed, bool hasVoice = true)
    {
        var data = MasterData.instance;
        var standing = new SceneObject(name, parent)
        {
            Position = place,
            Scale = scale * data.GetBasicCharLocalScaleRatio(data.GetCharType(code)) * 0.01f,
        };
        var (type, costume) = (ParseCharacterType(code)[^TypeLength..], code[(code.LastIndexOf('_') + 1)..]);
        var figure = standing.Add(new FigureView { Character = type, Costume = costume, SortingOrder = sortingOrder });
        if (figure.Figure == null)
            figure.Character = ParseCharacterType(DefaultCharacter)[^TypeLength..];
        if (completed != null)
            figure.Figure!.Completed += completed;
        if (hasVoice)
            SoundManager.instance.importCharacterSound(code);
        return figure;
    }
}
