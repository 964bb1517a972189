namespace Zuno.Engine.Tests;

/// <summary>A world without files, window and clock: the test moves it on.</summary>
static class TestWorld
{
    public static World Create() => new(new WorldServices { DataFolder = "", Resources = new BuiltinResources("") });

    public static void Run(this World world, int frames = 1, float step = 0.1f)
    {
        for (var i = 0; i < frames; i++)
        {
            world.Frame(step);
            world.EndFrame();
        }
    }
}
