using System.Numerics;

namespace Zuno.Engine.Tests;

public class EffectTests
{
    static readonly BuiltinResources resources = new(BuiltinResources.FindFolder());
    static readonly EffectLibrary library = new(resources, new FigureLibrary(resources), new EffectSurroundings());

    static Effect Make(string name) => new(library.Find(name)!);

    [Fact]
    public void ABurstingBlockLooksAsItWasDrawn()
    {
        var state = library.Find("Particle_linedestroy_light")!.First;
        var layers = state.Order.Select(index => state.Layers[index]!).ToList();
        var ring = layers[2].Keys.At(0.2f);
        Assert.Equal(0.632f, ring.Size.X, 0.0006f);
        Assert.Equal(0.585f, ring.Alpha, 0.0006f);

        Check(0, "bit_1", "7BD765", 32.4f, -54.6f);
        Check(1, "bit_2", "FF9A3E", -42.2f, 0.9f);
        layers[3].Emitter!.TryGet(0, 0.2f, 0, 1, out var first);
        Assert.Equal(124.4f, first.Turn, 0.06f);
        Assert.Equal(0.685f, first.Size.X, 0.0006f);

        void Check(int index, string picture, string color, float x, float y)
        {
            Assert.True(layers[3].Emitter!.TryGet(index, 0.2f, 0, 1, out var particle));
            Assert.Equal((picture, Color.Parse(color)), (particle.Picture.Name, particle.Color));
            Assert.Equal(x, particle.Place.X, 0.06f);
            Assert.Equal(y, particle.Place.Y, 0.06f);
        }
    }

    [Fact]
    public void EveryEffectPlaysInAllItsStates()
    {
        using var host = new HeadlessHost();
        var canvas = new CountingCanvas();
        foreach (var template in library.Templates)
        {
            var effect = new Effect(template);
            foreach (var node in effect.Nodes)
                node.Shown = true;
            var before = canvas.Quads;
            foreach (var state in template.States)
            {
                effect.Play(state);
                for (var frame = 0; frame < template.Length * 60; frame++)
                {
                    effect.Place = Matrix3x2.CreateTranslation(frame, 0);
                    effect.Step(1 / 60f);
                    library.Painter.Draw(canvas, effect, floor: true, Color.White);
                    library.Painter.Draw(canvas, effect, floor: false, Color.White);
                }
            }
            Assert.True(canvas.Quads > before, template.Name);
        }
    }

    [Fact]
    public void OnlyAThirdOfTheLightComesBackTooEarly()
    {
        var flashes = new FlashLimit();
        float[] shares = [.. new[] { 10, 10.05, 10.12, 10.4, 10.44, 10.5, 10.55 }.Select(flashes.Begin)];
        Assert.Equal([1, 1, 1 / 3f, 1 / 3f, 1, 1, 1 / 3f], shares);
    }

    [Fact]
    public void CopiesEndByThemselvesAndPresetsWaitForTheNextTime()
    {
        using var host = new HeadlessHost();
        var presets = host.World.Create("EffectPresets");
        presets.Add<EffectPresets>();
        var preset = presets.Find("Character_scorebox_pop")!;
        var copy = preset.Instantiate(presets);
        copy.Active = true;
        copy.Find("Panel_depth/Num_txt")!.Get<EffectLayer>()!.Text = "+7";
        preset.Active = true;
        Assert.Equal("+100", preset.Get<EffectView>()!.Layer("Panel_depth/Num_txt")!.Text);

        host.Advance(0.9f);
        Assert.True(copy.Alive());
        Assert.Equal("+7", copy.Get<EffectView>()!.Layer("Panel_depth/Num_txt")!.Text);
        host.Advance(0.2f);
        Assert.False(copy.Alive());
        Assert.True(preset.Alive());
        Assert.False(preset.Active);

        preset.Active = true;
        host.Advance(0.5f);
        Assert.True(preset.Active);
    }

    [Fact]
    public void AnEffectOfALayoutPlaysEachTimeItIsShown()
    {
        using var host = new HeadlessHost();
        var burst = host.World.Create("Burst").Add(new LaidEffect { Effect = "Particle_linedestroy_light" });
        for (var time = 0; time < 2; time++)
        {
            host.Advance(0.1f);
            Assert.True(Quads() > 0);
            host.Advance(5);
            Assert.Equal(0, Quads());
            burst.Object.Active = false;
            burst.Object.Active = true;
        }

        int Quads()
        {
            var canvas = new CountingCanvas();
            host.World.Draw(canvas);
            return canvas.Quads;
        }
    }

    [Fact]
    public void ALayerBeginsWhenItIsShown()
    {
        using var host = new HeadlessHost();
        var view = host.World.Create("Hint").Add(new EffectView { Effect = "Character_head" });
        host.Advance(5);
        var head = view.Object.Find("QJ")!;
        Assert.False(head.Active);
        head.Active = true;
        host.Advance(0.5f);
        Assert.Equal(0.5f, view.Player!.ClockOf(1), 0.02f);
        Assert.False(view.Player.Find("QZ")!.Shown);

        // Hiding and showing the whole begins all of it anew.
        view.Object.Active = false;
        view.Object.Active = true;
        host.Advance(0.1f);
        Assert.Equal(0.1f, view.Player.ClockOf(1), 0.02f);
        Assert.Equal(0.1, view.Player.Time, 0.02);
    }

    [Fact]
    public void AStateLeadsBackToRest()
    {
        using var host = new HeadlessHost();
        var view = host.World.Create("Maker").Add(new EffectView { Effect = "BlockCreation" });
        host.Advance(7);
        Assert.False(view.Play("Nothing"));
        Assert.True(view.Play("BlockcreationAnima02"));
        host.Advance(0.7f);
        Assert.Equal(0.7, view.Player!.Time, 0.02);
        host.Advance(0.2f);
        Assert.Equal(0.1, view.Player.Time, 0.02);
        host.Advance(5);
        Assert.True(view.Alive());
    }

    [Fact]
    public void PlayingAllocatesNothing()
    {
        using var host = new HeadlessHost();
        var canvas = new CountingCanvas();
        host.World.Create("Friend").Add(new FigureView { Character = "QD", Costume = "006" }).Play("CLEAR");
        foreach (var name in (string[])["Cubebomb_spark", "LastBonus_SideEffect", "Gimmick_ufo_idle", "Ingame_Combo", "BlockCreation"])
            host.World.Create(name).Add(new EffectView { Effect = name });
        long before = 0;
        for (var frame = 0; frame < 400; frame++)
        {
            if (frame == 300)
                before = GC.GetAllocatedBytesForCurrentThread();
            host.World.Frame(1 / 60f);
            host.World.Draw(canvas);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
