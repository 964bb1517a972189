using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

public enum CharMoveDir { LEFT = 0, RIGHT = 1 }

/// <summary>The team on its podium. Whoever stands in front plays the stage.</summary>
public sealed class CharacterCarousel : Component
{
    const float TurnSeconds = 0.35f;
    const float SideScale = 0.7f, BehindScale = 0.4f, BehindHeight = 40;
    const float FigureScale = 0.45f;
    /// <summary>Figures stand above the panel of their popup.</summary>
    const int FigureOrder = 10;

    public List<SceneObject> characterSlotPos, characterSlotButton;
    public SkillView skill;

    readonly CharacterData?[] team = new CharacterData?[TeamSlots.Count];
    readonly FigureView?[] main_CHA = new FigureView?[TeamSlots.Count];
    Vector2[] m_charBasicPos = [];
    bool m_isCharMove;

    /// <summary>Raised when somebody else stands in front, or nobody.</summary>
    public event Action? Turned;

    /// <summary>The slot in front, from 0.</summary>
    public int m_curCharIndex { get; private set; } = 1;

    /// <summary>Null for an empty slot.</summary>
    public CharacterData? Front => team[m_curCharIndex];

    public SceneObject FrontObject => characterSlotPos[m_curCharIndex];

    /// <summary>Brings the team of the last stage info onto the podium, with whoever plays in front.</summary>
    public void SetCharacter()
    {
        Clear();
        var user = GlobalDataManager.UserData;
        for (var i = 0; i < TeamSlots.Count; i++)
        {
            team[i] = user.slotCharDataListForStartPacket?.Find(character => character.charCode == TeamSlots.Get(i + 1));
            characterSlotButton[i].Active = team[i] == null;
            // The guided tour has its own way to the friends.
            characterSlotButton[i].Get<Button>()!.IsEnabled = !GuidedTour.IsOn;
            if (team[i] is { } member)
                main_CHA[i] = GOHelper.InstantiateCharacter(member.charCode, characterSlotPos[i], Vector2.Zero, new(FigureScale), 0);
        }
        var playing = Array.FindIndex(team, member => member?.charCode == user.userCharCode);
        InitCharPos(playing >= 0 ? playing : Math.Max(0, Array.FindIndex(team, static member => member != null)));
    }

    /// <summary>Puts a slot in front at once.</summary>
    public void InitCharPos(int index)
    {
        m_isCharMove = false;
        Put(GetMoveCharLeftIndex(index), 0);
        Put(index, 1);
        Put(GetMoveCharRightIndex(index), 2);
        Face(index);
    }

    /// <summary>Turns the podium by one slot.</summary>
    public void MoveChar(CharMoveDir dir)
    {
        var (coming, passing, place) = dir == CharMoveDir.RIGHT
            ? (GetMoveCharLeftIndex(m_curCharIndex), GetMoveCharRightIndex(m_curCharIndex), 0)
            : (GetMoveCharRightIndex(m_curCharIndex), GetMoveCharLeftIndex(m_curCharIndex), 2);
        // The guided tour leads on to the start, for which somebody has to stand in front.
        if (m_isCharMove || GuidedTour.IsOn && team[coming] == null)
            return;
        m_isCharMove = true;
        var leaving = characterSlotPos[m_curCharIndex];
        leaving.ScaleTo(SideScale, TurnSeconds);
        leaving.MoveTo(m_charBasicPos[2 - place], TurnSeconds).OnEnd(() => m_isCharMove = false);
        characterSlotPos[coming].ScaleTo(1, TurnSeconds).With(Ease.OutBack);
        characterSlotPos[coming].MoveTo(m_charBasicPos[1], TurnSeconds);
        // It passes behind the others, smaller and higher on the way.
        characterSlotPos[passing].ScaleTo(BehindScale, TurnSeconds).With(Ease.Jump);
        characterSlotPos[passing].JumpTo(m_charBasicPos[place], BehindHeight, TurnSeconds);
        SetOrder(m_curCharIndex, 1);
        SetOrder(coming, 0);
        SetOrder(passing, 2);
        Face(coming);
    }

    public void Clicked_Left() => MoveChar(CharMoveDir.LEFT);

    public void Clicked_Right() => MoveChar(CharMoveDir.RIGHT);

    /// <param name="slot">From 1.</param>
    public void Clicked_Cha(int slot) => GOHelper.setCharacterAnimation(main_CHA[slot - 1], "TODAY", applySound: true);

    public void Clicked_AddChar() => SceneManager.instance.ChangeScene("Character");

    protected override void OnCreated() => m_charBasicPos = [.. characterSlotPos.Select(static slot => slot.Position)];

    protected override void OnHidden() => Clear();

    void Face(int index)
    {
        m_curCharIndex = index;
        skill.Set_CHASkill(Front);
        Turned?.Invoke();
    }

    void Clear()
    {
        foreach (var figure in main_CHA)
            figure?.Object.Destroy();
        Array.Clear(main_CHA);
        Array.Clear(team);
    }

    void Put(int slot, int place)
    {
        characterSlotPos[slot].StopTweens();
        characterSlotPos[slot].Position = m_charBasicPos[place];
        characterSlotPos[slot].Scale = new(place == 1 ? 1 : SideScale);
        SetOrder(slot, place == 1 ? 0 : 2);
    }

    void SetOrder(int slot, int behind) => main_CHA[slot]?.SortingOrder = Object.GetAbove<Panel>()!.SortingOrder + FigureOrder - behind;

    static int GetMoveCharLeftIndex(int index) => (index + TeamSlots.Count - 1) % TeamSlots.Count;

    static int GetMoveCharRightIndex(int index) => (index + 1) % TeamSlots.Count;
}
