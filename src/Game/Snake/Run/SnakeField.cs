using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>All that is seen and heard of a run while it is played.</summary>
public sealed class SnakeField : Component, ISnakeView
{
    const float CELL_SIZE = 44;
    /// <summary>The snake glides: a hop fills most of its step.</summary>
    const float HopShare = 0.75f;

    const string Music = "bgm_event_snake";

    public SceneObject m_cellsTr, m_snakesTr, m_gimmicksTr, m_feverTimeUIObj;
    public SnakeTopUI m_topUI;

    readonly SnakeCell[,] m_cells = new SnakeCell[SnakeBoard.MAP_HEIGHT, SnakeBoard.MAP_WIDTH];
    /// <summary>In the order of the rules: the head first.</summary>
    readonly List<Snake> m_snakeList = [];
    readonly Dictionary<SnakeHazard, SnakeGimmick> gimmicks = [];
    SnakeRun run = null!;

    /// <summary>Raised when the run has ended.</summary>
    public event Action<SnakeCrash>? Ended;

    public static Vector2 PlaceOf(CellPos at) => new Vector2(at.X, at.Y) * CELL_SIZE;

    /// <summary>Makes everything that the run needs.</summary>
    public void SetUp(SnakeRun run)
    {
        this.run = run;
        InitMap();
        AddSnake(run.Body.Head);
        foreach (var hazard in run.Hazards.All)
        {
            SnakeGimmick gimmick = hazard.IsSpooky ? Make<SnakeSpooky>(m_gimmicksTr) : Make<SnakeMilk>(m_gimmicksTr);
            gimmick.Object.Active = false;
            gimmicks.Add(hazard, gimmick);
        }
        MedalsChanged();
        m_topUI.InitGauge();
    }

    /// <summary>The run begins, or goes on after a crash; the snake waits for a direction.</summary>
    public void Play()
    {
        m_topUI.ShowBuff(run.DoubleMedals);
        foreach (var snake in m_snakeList)
            snake.Gather();
        SoundManager.instance.PlayBGM(Music);
    }

    /// <summary>The player has steered.</summary>
    public void Turn() => m_snakeList[0].Look(run.Steering.NextDirection);

    public void CellChanged(CellPos at) => CellAt(at).SetType(run.Board[at], run.Board.FriendAt(at));

    public void Taken(CellPos at, SnakeCellType what)
    {
        SoundManager.instance.PlaySound("event_snake_coin");
        if (what == SnakeCellType.COIN)
            CellAt(at).PlayEffectAddCoin();
        else
            CellAt(at).PlayEffectAddSnake();
    }

    public void FriendJoined(SnakeSegment friend)
    {
        AddSnake(friend);
        SoundManager.instance.PlaySound("event_snake_eat");
    }

    public void Stepped()
    {
        SoundManager.instance.PlaySound("event_snake_move");
        if (!run.IsPlaying)
            return;
        var seconds = HopShare * run.Balance.StepWith(run.Medals);
        foreach (var snake in m_snakeList)
            snake.Move(seconds);
    }

    public void MedalsChanged() => m_topUI.SetCoin(run.Medals);

    public void FeverCounted(int friends) => m_topUI.SetGauge(friends, SnakeFever.FEVER_COUNT, isFever: false);

    public void FeverChanged(bool runs)
    {
        m_feverTimeUIObj.Active = runs;
        if (runs)
            SoundManager.instance.PlaySound("event_snake_fever");
        else
            m_topUI.InitGauge();
        SoundManager.instance.PlayBGM(runs ? "bgm_event_snake_fever" : Music, atOnce: runs);
    }

    public void Warned(SnakeHazard hazard, bool on) => CellAt(hazard.CellPos).EnableWarning(on, hazard.IsSpooky);

    public void HazardCame(SnakeHazard hazard) => gimmicks[hazard].SetMove(hazard.CellPos);

    public void HazardLeaves(SnakeHazard hazard) => gimmicks[hazard].CellClose();

    public void HazardGone(SnakeHazard hazard) => gimmicks[hazard].Object.Active = false;

    public void Crashed(SnakeCrash crash)
    {
        m_feverTimeUIObj.Active = false;
        SoundManager.instance.StopBGM();
        SoundManager.instance.PlaySound("event_snake_fail");
        foreach (var snake in m_snakeList)
            snake.SetDeath();
        Ended?.Invoke(crash);
    }

    protected override void OnFrame()
    {
        if (m_feverTimeUIObj.Active)
            m_topUI.SetGauge(run.Fever.SecondsLeft, SnakeFever.FEVER_TIME, isFever: true);
    }

    void InitMap()
    {
        for (var y = 0; y < SnakeBoard.MAP_HEIGHT; y++)
        {
            for (var x = 0; x < SnakeBoard.MAP_WIDTH; x++)
            {
                m_cells[y, x] = Make<SnakeCell>(m_cellsTr);
                m_cells[y, x].Init(new(x, y));
                CellChanged(new(x, y));
            }
        }
    }

    SnakeCell CellAt(CellPos at) => m_cells[at.Y, at.X];

    void AddSnake(SnakeSegment segment)
    {
        var snake = Make<Snake>(m_snakesTr);
        snake.Init(segment);
        m_snakeList.Add(snake);
    }

    /// <summary>Each part has a template with its name.</summary>
    T Make<T>(SceneObject parent) where T : Component => World.Layouts.Load("item/" + typeof(T).Name)!.Instantiate(parent).Get<T>()!;
}
