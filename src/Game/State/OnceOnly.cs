namespace Zuno.Game;

/// <summary>Notes that one screen leaves for the next. Who reads one uses it up.</summary>
static class OnceOnly
{
    public static bool Take(ref bool note)
    {
        var was = note;
        note = false;
        return was;
    }
}
