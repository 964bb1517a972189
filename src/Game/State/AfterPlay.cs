using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What a play leaves for the screen behind it. The end of the play writes it, and the scene that comes next takes it: nothing of it is answered later.</summary>
public sealed class AfterPlay
{
    /// <summary>The event in which it was, such as "EV_WAVE"; empty for the map, and for a play that the player gave up.</summary>
    public string Event { get; private set; } = "";

    /// <summary>The index of the stage that was cleared.</summary>
    public int? Cleared { get; private set; }

    /// <summary>The player wants to go on, to the next stage where there is one.</summary>
    public bool GoesOn { get; set; }

    /// <summary>Another stage has opened with it.</summary>
    public bool OpensStage { get; private set; }

    /// <summary>A story ends with it.</summary>
    public bool IsFinale { get; private set; }

    /// <summary>Has joined the player.</summary>
    public CharacterData? Friend { get; set; }

    /// <summary>There were too few hearts for another one: the player wants to ask friends for some.</summary>
    public bool AsksFriends { get; set; }

    public static AfterPlay Now => World.Current.State<AfterPlay>();

    /// <summary>A play has ended: the note of the one before gives way.</summary>
    public static AfterPlay Begin(string eventKey)
    {
        Take();
        Now.Event = eventKey;
        return Now;
    }

    public static AfterPlay Take()
    {
        var note = Now;
        World.Current.DropState<AfterPlay>();
        return note;
    }

    /// <param name="stage">Its index.</param>
    public void Clear(int stage, ClearOutcome outcome) =>
        (Cleared, OpensStage, IsFinale, Friend) = (stage, outcome.OpensStage, outcome.IsFinale, outcome.Friend);
}
