using System.Numerics;
using System.Text.Json.Nodes;

namespace Zuno.Engine.Tests;

public class AnimatorTests
{
    const string Box = """
        {"start": "Idle",
         "Idle": {"length": 1, "loop": true, ".": "0 y0, .5 y10"},
         "Open": {"length": 0.4, "then": "Wait", "events": ".1 OnCreak, .2 OnCreak loud", "Lid": "0 r0, .4 r90 lin", "Light": "0 off, .2 on a.5"},
         "Wait": {"length": 1, "Lid": "0 r90"}}
        """;

    sealed class Listener : Component
    {
        public List<string?> Heard { get; } = [];

        void OnCreak(string? how) => Heard.Add(how);
    }

    [Fact]
    public void StatesMovePartsOnTopOfWhereTheyStand()
    {
        using var host = new HeadlessHost();
        var root = host.World.Create("Box");
        var lid = new SceneObject("Lid", root) { Position = new(5, 50), Rotation = 2 };
        var light = new SceneObject("Light", root);
        var listener = root.Add(new Listener());
        var animator = root.Add(new Animator { Controls = new(JsonNode.Parse(Box)!.AsObject()) });
        var completed = 0;
        animator.Completed += _ => completed++;

        host.Advance(2.5f);
        Assert.Equal(10, root.Position.Y, 0.2f);
        Assert.Equal(0, completed);

        Assert.False(animator.Play("Close"));
        Assert.True(animator.Play("Open"));
        Assert.Equal((0, false), (root.Position.Y, light.Active));
        host.Advance(0.1f);
        lid.Position = new(7, 50);
        host.Advance(0.2f);
        Assert.Equal(69.5f, lid.Rotation, 1f);
        Assert.Equal((7, true, 0.5f), (lid.Position.X, light.Active, light.Alpha));
        Assert.Equal([null, "loud"], listener.Heard);

        host.Advance(0.2f);
        Assert.Equal(("Wait", 92, 1), (animator.State!.Name, lid.Rotation, completed));
        animator.Enabled = false;
        Assert.Equal(2, lid.Rotation);
        animator.Enabled = true;
        Assert.Equal(92, lid.Rotation);
        root.Active = false;
        Assert.Equal((2, new Vector2(7, 50)), (lid.Rotation, lid.Position));
        root.Active = true;
        Assert.Equal("Idle", animator.State.Name);
    }

    [Fact]
    public void TheLongestRuleThatFitsMovesAPicture()
    {
        using var host = new HeadlessHost();
        var clips = new SpriteClips(host.World.Resources.FindAtlas("effects")!, JsonNode.Parse("""
            {"None": {}, "*_POP": {"length": 0.3, "keys": "0 z1, .3 z1.25 lin"}, "*": {"length": 0.1}}
            """)!.AsObject());
        var pop = clips.Find("star_POP")!;
        Assert.Equal(("star", 0.3f, 1.25f), (pop.Picture!.Name, pop.Length, pop.MomentAt(0.3f).Place.M11));
        Assert.Equal(0.1f, clips.Find("star")!.Length);
        Assert.Null(clips.Find("None")!.Picture);
        Assert.Null(clips.Find("L9_POP"));
    }
}
