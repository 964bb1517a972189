namespace Zuno.Engine.Tests;

/// <summary>Objects that stand out above a dimmed screen come back to where they belong.</summary>
public class LiftingTests
{
    [Fact]
    public void EachPartComesBackToItsOwnLayer()
    {
        var world = TestWorld.Create();
        var tower = world.Create("tower");
        var lamp = new SceneObject("lamp", tower) { Layer = 3 };
        tower.Lift(20);
        tower.Lift(30);
        var spark = new SceneObject("spark", lamp);
        Assert.Equal((30, 30, 30), (tower.Layer, lamp.Layer, spark.Layer));

        tower.Lower();
        tower.Lower();
        Assert.Equal((0, 3, 3), (tower.Layer, lamp.Layer, spark.Layer));
    }
}
