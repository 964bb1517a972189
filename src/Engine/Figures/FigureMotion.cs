/*
 * Turns the written form of an animation into flat arrays once, so that playing it needs no
 * parsing. The constructor reads each text property as a line of keys for the parts that its name
 * resolves to; curves become channels, words become wishes for pictures or drawing order. AddTo,
 * ChoosePictures and ChooseOrder then sample these at a time and write into arrays that the caller
 * owns. Nothing here changes during play, which is what lets copies share it.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>One animation of a figure, bound to its parts. All copies of the figure share it.</summary>
internal sealed class FigureMotion
{
    /// <summary>
    /// Slot is the index into the pose array. Factor is -1 for flipped values of mirrored parts and
    /// counts only where Adds is set.
    /// </summary>
    readonly record struct Channel(int Slot, Curve Curve, bool Adds, float Factor);

    /// <summary>The channels up to this end have their times in common.</summary>
    readonly record struct Line(KeySpan Span, int End);

    /// <summary>Which picture of a part shows, or where in the drawing order it stands, from each time on.</summary>
    readonly record struct Wishes<T>(KeySpan Span, int Part, float[] Times, T[] Values);

    // All in two rows, which a processor reads fastest: each figure goes through them in each frame.
    readonly Line[] lines;
    readonly Channel[] channels;
    readonly List<Wishes<int>> pictures = [];
    readonly List<Wishes<FigureOrder>> orders = [];

    public FigureMotion(string name, JsonObject data, FigureRig rig)
    {
        Name = name;
        // Times are written in beats: a length of 4 with a beat of 0.5 lasts 2 seconds. Events and
        // key lines are scaled by the same number.
        var beat = (float?)data["beat"] ?? 1;
        Length = ((float?)data["length"] ?? throw new FormatException($"{name} has no length")) * beat;
        Loops = (bool?)data["loop"] ?? false;
        Events = [.. ReadEvents((string?)data["events"] ?? "", beat)];
        var (ownLines, ownChannels) = (new List<Line>(), new List<Channel>());
        foreach (var (key, value) in data)
        {
            // Numbers and booleans such as length and loop drop out here by their kind, so any
            // other text property is taken for a line of keys.
            if (key == "events" || value?.GetValueKind() != JsonValueKind.String || (string)value! is not { Length: > 0 } text)
                continue;
            var keys = new KeyLine(text, Loops ? Length : 0, beat);
            // Only the word before the first space names the target, so one target can have
            // several lines under differing property names.
            AddChannels(ownChannels, key.Split(' ')[0], keys, rig);
            // The end is the running total, so it must be taken after the channels were added.
            // Lines with 2 and 3 channels end at 2 and 5.
            ownLines.Add(new(keys.Span, ownChannels.Count));
        }
        (lines, channels) = ([.. ownLines], [.. ownChannels]);
    }

    public string Name { get; }

    public float Length { get; }

    public bool Loops { get; }

    public (float Time, string Name)[] Events { get; }

    /// <summary>Lays the animation over a pose.</summary>
    public void AddTo(float[] pose, float time, float weight)
    {
        var first = 0;
        foreach (var line in lines)
        {
            // TryLocal changes its argument, and each line has to start from the time that was
            // passed in.
            var local = time;
            var own = channels.AsSpan(first..line.End);
            // Must move on before the continue, or the next line would also get the channels of a
            // skipped one.
            first = line.End;
            if (!line.Span.TryLocal(ref local))
                continue;
            foreach (ref readonly var channel in own)
            {
                var value = channel.Curve.At(local);
                // The weight fades both kinds towards no effect. A factor of 0.5 at weight 0.5
                // multiplies by 0.75, and at weight 0 by 1.
                if (channel.Adds)
                    pose[channel.Slot] += value * channel.Factor * weight;
                else
                    pose[channel.Slot] *= 1 + (value - 1) * weight;
            }
        }
    }

    /// <summary>Enters the pictures that the animation wants, by part. Where it has no wish, the old entry stays.</summary>
    public void ChoosePictures(int[] shown, float time)
    {
        foreach (var wish in pictures)
        {
            // A picture of -1, written as "-", is a time without a wish and leaves the entry
            // alone.
            if (At(wish, time, out var picture) && picture >= 0)
                shown[wish.Part] = picture;
        }
    }

    /// <summary>Enters where in the drawing order parts stand.</summary>
    public void ChooseOrder(FigureOrder[] order, float time)
    {
        foreach (var wish in orders)
        {
            if (At(wish, time, out var place))
                order[wish.Part] = place;
        }
    }

    static bool At<T>(Wishes<T> wish, float time, out T? value)
    {
        value = default;
        if (!wish.Span.TryLocal(ref time))
            return false;
        value = wish.Values[KeyLine.WordAt(wish.Times, time, wish.Span.Loops)];
        return true;
    }

    void AddChannels(List<Channel> channels, string target, KeyLine keys, FigureRig rig)
    {
        foreach (var (part, mirrored) in rig.Resolve(target))
        {
            foreach (var sign in Enum.GetValues<Sign>())
            {
                if (keys[sign] is not { } curve)
                    continue;
                // On a mirrored part these signs run the other way, so one line can serve both
                // sides.
                var flips = mirrored && (sign is Sign.X or Sign.Turn or Sign.Lean);
                // Alpha is added for a hidden part, which can lift it from 0, where a factor would
                // do nothing.
                var adds = KeyLine.Adds(sign) || sign == Sign.Alpha && part.Hidden;
                channels.Add(new(part.Index * FigureRig.Signs + (int)sign, curve, adds, flips ? -1 : 1));
            }
            AddWords(part, keys, rig);
        }
    }

    void AddWords(FigurePart part, KeyLine keys, FigureRig rig)
    {
        // Words for pictures and for the order may stand mixed in one line. They are split here,
        // each kept with its own time.
        var shown = keys.Words.Where(word => !FigureOrder.IsOne(word.Word)).ToList();
        if (shown.Count > 0)
            pictures.Add(new(keys.Span, part.Index, [.. shown.Select(word => word.Time)], [.. shown.Select(word => Picture(word.Word))]));
        var places = keys.Words.Where(word => FigureOrder.IsOne(word.Word)).ToList();
        if (places.Count > 0)
            orders.Add(new(keys.Span, part.Index, [.. places.Select(word => word.Time)], [.. places.Select(word => FigureOrder.Parse(word.Word, rig))]));

        // An unknown picture name fails while the animation is read, not when it is played.
        int Picture(string word) => word == "-" ? -1
            : part.FindPicture(word) is >= 0 and var found ? found
            : throw new FormatException($"{Name}: {part.Name} has no picture '{word}'");
    }

    static IEnumerable<(float, string)> ReadEvents(string text, float beat)
    {
        foreach (var entry in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = entry.Split(' ');
            // The first word is the time and the last one the name: "0.5 step" with a beat of 2
            // gives (1, "step"). The invariant culture keeps the decimal point independent of the
            // system's language.
            yield return (float.Parse(words[0], System.Globalization.CultureInfo.InvariantCulture) * beat, words[^1]);
        }
    }
}
