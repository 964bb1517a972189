namespace Zuno.ContentBuilder.Art;

/// <summary>Takes over the layouts.</summary>
static class LayoutFiles
{
    public static void AddTo(BuildSteps steps) => Copies.Copy(steps, "layouts", "*.xml");
}
