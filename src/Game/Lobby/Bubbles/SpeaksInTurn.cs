using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A speech bubble of the lobby. The newest speaks first, then one after the other: there is one voice at a time, and in the guided tour it is that of the guide. Nobody speaks behind a popup.</summary>
public sealed class SpeaksInTurn : Component
{
    const float FadeSeconds = 0.15f;

    Turns voices = null!;
    HitArea? button;

    /// <summary>Nobody interrupts it.</summary>
    bool isFirst;

    /// <summary>Lets all others speak first, as it comes back after each window.</summary>
    public bool IsPatient { get; set; }

    /// <summary>Has the word at once, until its time is over.</summary>
    public void SpeakNow()
    {
        voices.End(this);
        isFirst = true;
        voices.Begin(this);
    }

    protected override void OnCreated() => button = Object.GetBelow<HitArea>();

    protected override void OnShown()
    {
        Object.Alpha = 0;
        voices = (World.Scenes.Root ?? Object).GetOrAdd<Turns>();
        voices.Begin(this);
    }

    protected override void OnHidden() => voices.End(this);

    protected override void OnAnimate(float seconds)
    {
        var step = seconds / FadeSeconds;
        Object.Alpha = Math.Clamp(Object.Alpha + (voices.Speaker(World.Time.Now) == this ? step : -step), 0, 1);
        // Who waits for the word leaves taps to what lies below.
        button?.Enabled = Object.Alpha > 0;
    }

    sealed class Turns : Component
    {
        const float SpeechSeconds = 5;

        /// <summary>By then everybody has come who has something to say at once.</summary>
        const float ArrivalSeconds = 0.8f;

        readonly List<SpeaksInTurn> waiting = [];
        double start, end;

        public void Begin(SpeaksInTurn voice)
        {
            if (voice.IsPatient && waiting.Count > 0)
            {
                waiting.Add(voice);
                return;
            }
            if (!voice.isFirst && waiting is [{ isFirst: true }, ..])
            {
                waiting.Insert(1, voice);
                return;
            }
            waiting.Insert(0, voice);
            end = World.Time.Now + SpeechSeconds;
        }

        public void End(SpeaksInTurn voice)
        {
            voice.isFirst = false;
            waiting.Remove(voice);
        }

        public SpeaksInTurn? Speaker(double now)
        {
            if (GuidedTour.IsOn || PopupManager.instance.openPopups.Count > 0)
                start = now + ArrivalSeconds;
            if (now < start)
            {
                end = now + SpeechSeconds;
                return null;
            }
            if (now >= end)
            {
                end = now + SpeechSeconds;
                waiting[0].isFirst = false;
                waiting.Add(waiting[0]);
                waiting.RemoveAt(0);
            }
            return waiting[0];
        }

        protected override void OnCreated() => start = World.Time.Now + ArrivalSeconds;
    }
}
