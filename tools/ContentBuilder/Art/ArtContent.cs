namespace Zuno.ContentBuilder.Art;

/// <summary>Everything that shows and sounds: pictures, figures, effects, fonts, sounds and layouts.</summary>
static class ArtContent
{
    public static void AddTo(BuildSteps steps)
    {
        SpriteAtlases.AddTo(steps);
        AppIcon.AddTo(steps);
        FigureCutter.AddTo(steps);
        EffectPieces.AddTo(steps);
        Copies.AddTo(steps);
        SoundFiles.AddTo(steps);
        LayoutFiles.AddTo(steps);
    }
}
