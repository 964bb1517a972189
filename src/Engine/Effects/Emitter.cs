/*
 * Works out particles for a layer purely from time, so any moment can be asked for in any order
 * and nothing has to be stepped. Callers take the index range from Living and hand each index to
 * TryGet, which drops those that are unborn, dead or past the stop. Birth time, life, direction,
 * speed and look come from the index and from Random, a hash that gives the same answer for the
 * same seed, index and question number. A positive count makes a fixed number of particles;
 * otherwise rate makes a steady stream.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Zuno.Engine;

/// <summary>Particles of which nothing is stored: where each one is follows from the time alone.</summary>
sealed class Emitter
{
    /// <summary>One particle at one moment, seen from its layer.</summary>
    public readonly record struct Particle(int Index, float Born, Vector2 Place, float Turn, Vector2 Size, float Alpha, Color Color, Sprite Picture);

    readonly record struct Span(float From, float To)
    {
        /// <summary>
        /// A single number n becomes the fixed span n to n, a pair gives both ends, and absent data
        /// takes the defaults.
        /// </summary>
        public static Span Read(JsonNode? data, float from, float to) => data switch
        {
            null => new(from, to),
            JsonArray pair => new((float)pair[0]!, (float)pair[1]!),
            _ => new((float)data, (float)data),
        };

        public float At(float share) => From + (To - From) * share;

        /// <summary>
        /// Takes the larger end because a pair may be written in falling order, such as [2, 1].
        /// </summary>
        public float Most => MathF.Max(From, To);
    }

    readonly Sprite[] pictures;
    readonly Color[] colors;
    readonly LayerKeys keys;
    readonly int count, seed;
    readonly float over, rate, stop, gravity, drag, disc, ring;
    readonly Vector2 box;
    readonly Span life, speed, scale, turn, spin, angle;
    readonly bool faces;

    public Emitter(JsonObject data, Sprite[] pictures, Color[] colors)
    {
        this.pictures = pictures;
        this.colors = colors;
        keys = new LayerKeys(data["keys"], 0);
        count = (int?)data["count"] ?? 0;
        seed = (int?)data["seed"] ?? 1;
        over = (float?)data["over"] ?? 0;
        rate = (float?)data["rate"] ?? 0;
        // Without a stop, infinity keeps both the Min in Living and the test in TryGet from
        // cutting anything off.
        stop = (float?)data["stop"] ?? float.PositiveInfinity;
        gravity = (float?)data["gravity"] ?? 0;
        drag = (float?)data["drag"] ?? 0;
        disc = (float?)data["disc"] ?? 0;
        ring = (float?)data["ring"] ?? 0;
        box = data["box"] is { } size ? new((float)size[0]!, (float)size[1]!) : Vector2.Zero;
        life = Span.Read(data["life"], 0.5f, 0.5f);
        speed = Span.Read(data["speed"], 0, 0);
        scale = Span.Read(data["scale"], 1, 1);
        turn = Span.Read(data["turn"], 0, 360);
        spin = Span.Read(data["spin"], 0, 0);
        angle = Span.Read(data["angle"], 0, 360);
        faces = (bool?)data["face"] ?? false;
    }

    /// <summary>The range of numbers among which the living particles are.</summary>
    public (int First, int End) Living(float time)
    {
        // End is exclusive. With count 10 over 2 seconds, time 0.5 gives (0, 3): particles 0, 1
        // and 2, born at 0, 0.2 and 0.4.
        if (count > 0)
            return (0, over > 0 ? Math.Min(count, (int)(time * count / over) + 1) : count);
        // The longest life bounds the range from below, so it may hold particles that are already
        // dead. With rate 20, life up to 0.5 and time 2 it is 30 to 41, born from 1.5 to 2.0.
        return rate <= 0 ? (0, 0) : (Math.Max(0, (int)((time - life.Most) * rate)), (int)(Math.Min(time, stop) * rate) + 1);
    }

    /// <summary>Works out one particle. False when it isn't there at that time.</summary>
    /// <param name="copy">Tells neighbouring copies of an effect apart.</param>
    /// <param name="width">Stretches the area in which particles are born.</param>
    public bool TryGet(int i, float time, int copy, float width, out Particle particle)
    {
        particle = default;
        var mix = seed + copy;
        var born = count > 0 ? i * over / count : i / rate;
        var length = life.At(Random(mix, i, 1));
        var t = time - born;
        // Passing this also means that length is above 0, so the division for the pose below is
        // sound and its share stays under 1.
        if (t < 0 || t >= length || born >= stop)
            return false;
        // Steps of 0.618 of a turn spread neighbours evenly where random numbers would clump: from
        // 0 they go to 0.618, 0.236 and 0.854. Random(mix, 0, 0) shifts the whole copy alike.
        var u = Random(mix, 0, 0) + 0.618034f * i;
        u -= MathF.Floor(u);
        var pose = keys.At(t / length);
        var velocity = Direction(angle.At(u)) * speed.At(Random(mix, i, 2));
        // With faces the picture keeps the direction of its starting velocity and ignores turn and
        // spin. The cast to uint keeps the colour index from going negative with a negative seed.
        particle = new(i, born, Birthplace(mix, i, u, width) + Flight(velocity, t) + pose.Shift,
            (faces ? Degrees(velocity) : turn.At(Random(mix, i, 6)) + spin.At(Random(mix, i, 7)) * t) + pose.Turn,
            pose.Size * scale.At(Random(mix, i, 5)), pose.Alpha,
            pose.Tint * colors[(int)((uint)(i + mix) % colors.Length)], pictures[i % pictures.Length]);
        return true;
    }

    /// <summary>
    /// The first shape that is set wins: box, disc, then ring. The square root spreads births
    /// evenly over the disc's area: a quarter of them land within half the radius. Disc and ring
    /// share u with the flight angle, so under the default angle particles fly straight outwards.
    /// </summary>
    Vector2 Birthplace(int mix, int i, float u, float width) =>
        box != Vector2.Zero ? new((Random(mix, i, 3) - 0.5f) * box.X * width, (Random(mix, i, 4) - 0.5f) * box.Y)
        : disc > 0 ? Direction(360 * u) * disc * MathF.Sqrt(Random(mix, i, 3))
        : ring > 0 ? Direction(360 * u) * ring
        : Vector2.Zero;

    /// <summary>
    /// Solves the motion in closed form instead of adding up steps. With drag, the speed approaches
    /// a steady fall of gravity / drag; the case without drag is apart because the formula divides
    /// by it.
    /// </summary>
    Vector2 Flight(Vector2 velocity, float t)
    {
        if (drag == 0)
            return velocity * t - new Vector2(0, gravity * t * t / 2);
        var fall = new Vector2(0, gravity / drag);
        return (velocity + fall) * ((1 - MathF.Exp(-drag * t)) / drag) - fall * t;
    }

    static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new(cos, sin);
    }

    static float Degrees(Vector2 direction) => MathF.Atan2(direction.Y, direction.X) * (180 / MathF.PI);

    /// <summary>The same number from 0 to 1 each time for the same question.</summary>
    static float Random(int seed, int i, int question)
    {
        // The products are meant to wrap around, also in a build that checks for overflow.
        unchecked
        {
            var h = (uint)(seed * 374761393 + i * 668265263 + question * 40503);
            h = (h ^ (h >> 13)) * 1274126177;
            h = (h ^ (h >> 16)) * 1274126177;
            // Keeps 24 bits, which a float holds exactly, and divides by 2 to the 24th, so the
            // result stays below 1.
            return (h >> 8) / 16777216f;
        }
    }
}
