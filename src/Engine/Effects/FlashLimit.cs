namespace Zuno.Engine;

/// <summary>Keeps the screen from flashing more than three times a second, whatever bursts at once.</summary>
public sealed class FlashLimit
{
    const double OneFlashSeconds = 0.1, RestSeconds = 0.33;
    const float RestingAlpha = 1 / 3f;

    double began = double.NegativeInfinity;

    /// <summary>Called when something bright begins. Gives the share of its opacity with which it may show.</summary>
    public float Begin(double now)
    {
        if (now < began || now >= began + OneFlashSeconds + RestSeconds)
            began = now;
        return now < began + OneFlashSeconds ? 1 : RestingAlpha;
    }
}
