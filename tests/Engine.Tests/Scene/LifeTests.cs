namespace Zuno.Engine.Tests;

/// <summary>The calls that components get, and when objects and routines end.</summary>
public class LifeTests
{
    readonly World world = TestWorld.Create();

    [Fact]
    public void CreatedRunsAtOnceAndStartedBeforeTheFirstFrame()
    {
        var hidden = world.Create("hidden");
        hidden.Active = false;
        var recorder = hidden.Add<Recorder>();
        world.Run();
        Assert.Equal("", recorder.Told);

        hidden.Active = true;
        Assert.Equal("created shown ", recorder.Told);
        world.Run();
        Assert.Equal("created shown started frame ", recorder.Told);

        hidden.Active = false;
        hidden.Active = true;
        hidden.Destroy();
        Assert.False(recorder.Alive());
        Assert.Null(world.FindActive<Recorder>());
        world.Run();
        Assert.Equal("created shown started frame hidden shown hidden destroyed ", recorder.Told);
    }

    [Fact]
    public void WhatWasntSeenInItsFirstFrameStartsOnceInALaterOne()
    {
        var recorder = world.Create("late").Add<Recorder>();
        recorder.Object.Active = false;
        world.Run();
        recorder.Object.Active = true;
        recorder.Enabled = false;
        world.Run();
        recorder.Enabled = true;
        recorder.Object.Active = false;
        recorder.Object.Active = true;
        world.Run(frames: 2);
        Assert.Equal("created shown hidden shown hidden shown started frame frame ", recorder.Told);
    }

    [Fact]
    public void ACopyShowsOnTheLayerOfItsNewParent()
    {
        var template = new SceneObject("row");
        _ = new SceneObject("picture", template);
        _ = new SceneObject("flying", template) { Layer = 9 };
        var copy = template.Instantiate(new SceneObject("popup", world.Create("popups")) { Layer = 5 });
        Assert.Equal([5, 5, 9], [copy.Layer, .. copy.Children.Select(child => child.Layer)]);
    }

    [Fact]
    public void ASceneEndsWithTheNextOneEvenWhenItsRootWantsToLast()
    {
        var made = new List<SceneObject>();
        world.Create("manager").Lasting = true;
        world.Scenes.Add("Snake", () =>
        {
            made.Add(new SceneObject("Snake") { Lasting = true });
            return made[^1];
        });
        world.Scenes.Load("Snake");
        world.Scenes.Load("Snake");
        Assert.Equal([true, false], made.Select(scene => scene.Destroyed));
        Assert.Equal(["manager", "Snake"], world.Roots.Select(root => root.Name));
    }

    [Theory]
    [InlineData("<node>\n<node>\n<sprite size='wide'/></node></node>", "Bad.xml:3: <sprite")]
    [InlineData("<node>\n<label\ntext='a' style='unknown'/></node>", "Bad.xml:2: <label")]
    [InlineData("<node>\n<box>\n</box></node>", "Bad.xml:2: <touch")]
    public void AMistakeInALayoutTellsItsLine(string layout, string place)
    {
        var loader = new LayoutLoader(path => path == "Bad.xml" ? layout : "<kit>\n\n\n\n<part name='box'><node><touch high='1'/></node></part></kit>");
        Assert.StartsWith(place, Assert.Throws<LayoutException>(() => loader.Load("Bad")).Message);
    }

    [Fact]
    public void HidingEndsRoutinesForGoodButNotTimedCalls()
    {
        var recorder = world.Create("a").Add<Recorder>();
        var released = false;
        var handle = recorder.StartRoutine(Steps())!;
        Assert.True(handle.Running);

        recorder.Invoke("Ring", 0.25f);
        recorder.Object.Active = false;
        Assert.True(released);
        Assert.False(handle.Running);
        Assert.Null(recorder.StartRoutine(Steps()));

        world.Run(frames: 2);
        Assert.True(recorder.IsInvoking("Ring"));
        world.Run();
        Assert.EndsWith("ring ", recorder.Told);

        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Seconds(10);
            }
            finally
            {
                released = true;
            }
        }
    }

    [Fact]
    public void AnExceptionEndsItsCallAndTheFrameGoesOn()
    {
        var logged = new List<string>();
        void Note(LogLevel level, string text, string stack) => logged.Add($"{level} {text}");
        Log.Received += Note;
        try
        {
            var broken = world.Create("broken").Add<Recorder>();
            broken.Throws = true;
            var other = world.Create("other").Add<Recorder>();
            world.Run(frames: 2);
            Assert.Equal("created shown started frame frame ", other.Told);
            Assert.Equal(2, logged.Count);
            Assert.All(logged, line => Assert.StartsWith("Exception", line));
        }
        finally
        {
            Log.Received -= Note;
        }
    }

    [Fact]
    public void ACopyPointsToItsOwnParts()
    {
        var original = new SceneObject("button");
        var recorder = original.Add<Recorder>();
        var child = new SceneObject("child", original);
        recorder.Part = child.Add<Recorder>();
        recorder.Parts.Add(recorder.Part);
        recorder.Done += recorder.Part.Ring;
        recorder.Known.Add("original");

        var copy = original.Instantiate(null).Get<Recorder>()!;
        copy.Raise();
        Assert.Same(copy.Object.Children[0], copy.Part!.Object);
        Assert.Same(copy.Part, Assert.Single(copy.Parts));
        Assert.EndsWith("ring ", copy.Part.Told);
        Assert.Equal("", recorder.Part.Told);
        copy.Known.Add("copy");
        Assert.Equal((1, 2), (recorder.Known.Count, copy.Known.Count));
    }

    sealed class Recorder : Component
    {
        public string Told = "";
        public bool Throws;
        public Recorder? Part;
        public List<Recorder> Parts = [];
        public readonly HashSet<string> Known = [];

        public event Action? Done;

        public void Ring() => Told += "ring ";

        public void Raise() => Done?.Invoke();

        protected override void OnCreated() => Told += "created ";

        protected override void OnStarted() => Told += "started ";

        protected override void OnShown() => Told += "shown ";

        protected override void OnHidden() => Told += "hidden ";

        protected override void OnDestroyed() => Told += "destroyed ";

        protected override void OnFrame()
        {
            if (Throws)
                throw new InvalidOperationException("broken");
            Told += "frame ";
        }
    }
}
