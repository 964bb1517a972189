namespace Zuno.Engine;

/// <summary>Plays one animation after another and mixes the old one out while the new one comes in.</summary>
internal sealed class FigureTrack
{
    const float MixSeconds = 0.12f;

    struct Entry
    {
        public FigureMotion Motion;
        public float Time;
        public float Age;
        public bool Loops;
        public int Rounds;
    }

    // The animation on show is the last one; those before it are on their way out.
    readonly Entry[] entries = new Entry[4];
    int count;

    public FigureMotion? Motion => count == 0 ? null : entries[count - 1].Motion;

    public float Time => count == 0 ? 0 : entries[count - 1].Time;

    public bool Loops => count > 0 && entries[count - 1].Loops;

    /// <summary>Rounds that the animation on show has completed.</summary>
    public int Rounds => count == 0 ? 0 : entries[count - 1].Rounds;

    /// <summary>Nothing more comes after the last round.</summary>
    public bool Ended => count > 0 && !Loops && Rounds > 0;

    public void Play(FigureMotion motion, bool loops, float time = 0)
    {
        if (count == entries.Length)
            RemoveFirst();
        // A figure that shows for the first time has nothing to come from.
        entries[count] = new Entry { Motion = motion, Loops = loops, Time = time, Age = count == 0 ? MixSeconds : 0 };
        count++;
    }

    public void Clear()
    {
        Array.Clear(entries);
        count = 0;
    }

    /// <summary>Moves on, but at most to the end of the round. Returns the time that is left over; negative while the round goes on.</summary>
    public float Step(float seconds)
    {
        for (var i = 0; i < count - 1; i++)
        {
            ref var old = ref entries[i];
            old.Time += seconds;
            if (old.Loops)
                old.Time %= old.Motion.Length;
            old.Age += seconds;
        }
        ref var entry = ref entries[count - 1];
        var left = entry.Time + seconds - entry.Motion.Length;
        entry.Time = left < 0 ? entry.Time + seconds : entry.Motion.Length;
        entry.Age += Math.Min(seconds, seconds - left);
        if (entry.Age >= MixSeconds)
        {
            while (count > 1)
                RemoveFirst();
        }
        return left;
    }

    /// <summary>Counts the round that ended and begins the next one.</summary>
    public void NextRound()
    {
        entries[count - 1].Rounds++;
        if (entries[count - 1].Loops)
            entries[count - 1].Time = 0;
    }

    /// <summary>Lays all that plays over a pose. Pictures and drawing order come from the heaviest.</summary>
    public void AddTo(float[] pose, int[] shown, FigureOrder[] order)
    {
        var heaviest = 0;
        var most = 0f;
        for (var i = count - 1; i >= 0; i--)
        {
            var weight = WeightOf(i);
            entries[i].Motion.AddTo(pose, entries[i].Time, weight);
            if (weight > most)
                (heaviest, most) = (i, weight);
        }
        if (count == 0)
            return;
        entries[heaviest].Motion.ChoosePictures(shown, entries[heaviest].Time);
        entries[heaviest].Motion.ChooseOrder(order, entries[heaviest].Time);
    }

    float WeightOf(int index)
    {
        var weight = index == 0 ? 1 : Math.Min(1, entries[index].Age / MixSeconds);
        for (var later = index + 1; later < count; later++)
            weight *= 1 - Math.Min(1, entries[later].Age / MixSeconds);
        return weight;
    }

    void RemoveFirst()
    {
        count--;
        Array.Copy(entries, 1, entries, 0, count);
        entries[count] = default;
    }
}
