using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The two pictures behind the board. They tell the goal; in fever time they change.</summary>
public sealed class StageBackground : Component, IStagePart
{
    const string Missing = "DOLS";

    /// <summary>Where the middle of each picture lies.</summary>
    static readonly Vector2 backPlace = new(0, 43), frontPlace = new(0, -22);

    SpriteView backBG = null!, frontBG = null!;
    string back = "", front = "";

    public void SetUp(Stage stage)
    {
        (back, front) = NamesFor(stage.start, stage.goal);
        backBG = Create("Back_BG", backPlace, -30);
        frontBG = Create("Front_BG", frontPlace, -29);
        Show(back, front);
    }

    public void FeverStarted(float seconds) => Show("FEVERTIME", "FEVERTIME");

    public void FeverEnded() => Show(back, front);

    /// <summary>The names of the pictures of a stage.</summary>
    public static (string Back, string Front) NamesFor(StageStart start, EN_CND goal) => start.StageType switch
    {
        STAGETYPE.TEAMBATTLE => ("TIME", "TIME"),
        STAGETYPE.CHEERUP => ("CHEERUP", "CHEERUP"),
        _ => goal switch
        {
            EN_CND.COAL or EN_CND.DIAMOND => ("DIAMOND", "DIAMOND"),
            EN_CND.BOMB or EN_CND.BLACKBOMB => ("NEUTRON", "BOMB"),
            EN_CND.DESTROY_ICE or EN_CND.DESTROY_PAPER or EN_CND.DESTROY_CHAIN => ("UFO", "CAPSULE"),
            EN_CND.SNOWBALL or EN_CND.CHAINBUNCH => ("UFO", "SNOWBALL"),
            _ => (goal.ToString(), goal.ToString()),
        },
    };

    SpriteView Create(string name, Vector2 at, int order) =>
        new SceneObject(name, Object) { Position = at }.Add(new SpriteView { SortingOrder = order });

    void Show(string backName, string frontName)
    {
        backBG.Sprite = Find("Back", backName, "BackBG");
        frontBG.Sprite = Find("Front", frontName, "FrontBG");
        World.Drawing.Prepare(Object);
    }

    Sprite? Find(string folder, string name, string ending)
    {
        var atlas = World.Resources.FindAtlas("Textures/ingamebg/" + folder)!;
        return atlas.Find($"{name}_{ending}") ?? atlas.Find($"{Missing}_{ending}");
    }
}
