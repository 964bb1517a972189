using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>GIMO shows a new player three pieces. Then a film tells how it all began, and leads to the lobby.</summary>
public sealed class PrologueUI : Component, IStagePart
{
    const float FadeSeconds = 0.15f, FilmDelaySeconds = 1;

    public Button bgBtn;
    public SceneObject blockHighlight, highlightEffect, drawI2, drawO4, drawV3, nextIndicator;
    public SpriteView blockSprite;

    SpeechBubble speech = null!;
    GameManager manager = null!;
    int subStep;

    static ref Type1Step Step => ref TutorialManager.type1Step;

    static bool IsDrawing => Step is Type1Step.ingameDrawFirst or Type1Step.ingameDrawSecond or Type1Step.ingameDrawThird;

    SceneObject Speeches => Object.Find($"Type{(int)Step}")!;

    /// <summary>Whether the player ended the game before the film was over.</summary>
    public static bool IsUnfinished => Preferences.Has(UnfinishedKey);

    static string UnfinishedKey => GlobalDataManager.UserData.KeyOf("PrologueUnfinished");

    static Preferences Preferences => World.Current.Services.Preferences;

    /// <summary>Opens the stage that a new player plays first.</summary>
    public static void Enter()
    {
        Preferences.SetInt(UnfinishedKey, 1);
        PlayState.Begin(INGAME_EVENT_TYPE.NONE);
        Step = Type1Step.ingameBlockFocusFirst;
        (GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex) = ("Episode0", 1);
        SceneManager.instance.ChangeScene("Ingame");
    }

    /// <summary>The next start leads to the lobby.</summary>
    public static void Finish() => Preferences.Delete(UnfinishedKey);

    /// <summary>Takes the lead in the stage that has just opened.</summary>
    public static void Begin(GameManager manager)
    {
        var prologue = manager.World.Layouts.Load("popup/PrologueUI")!.Instantiate(manager.uiRoot).Get<PrologueUI>()!;
        GOHelper.setLayerRecursive(prologue.Object, DimmedLayers.LiftedLayer + 1);
        prologue.manager = manager;
        StageViews.Join(manager.stage, prologue);
        prologue.onTutorialStep();
    }

    /// <summary>Each piece belongs into two rows, and waits until the board is at rest.</summary>
    public bool MayTouch(CellPos cell)
    {
        var lowest = manager.stage.board.validBtm + (Step == Type1Step.ingameDrawFirst ? 0 : 2);
        return IsDrawing && manager.gameState == GameState.GS_PLAY && cell.Y >= lowest && cell.Y <= lowest + 1;
    }

    public void PieceDrawn()
    {
        if (IsDrawing)
            advanceStep();
    }

    public void PiecesChanged(ShapeManager pieces) => blockSprite.SpriteName = BlockUI.getBlockSpriteName(pieces.cnst0) ?? "";

    /// <summary>A tap shows the whole text, the next one leads on.</summary>
    public void onClick()
    {
        if (speech.IsTyping)
            speech.Finish();
        else
            advanceStep();
    }

    protected override void OnCreated() => speech = new(this, nextIndicator);

    void advanceStep()
    {
        var said = Speeches.Children[subStep];
        said.FadeTo(0, FadeSeconds).OnEnd(() => said.Active = false);
        if (++subStep >= Speeches.Children.Count)
        {
            Step++;
            subStep = 0;
        }
        onTutorialStep();
    }

    void onTutorialStep()
    {
        var isGreeting = (Step, subStep) == (Type1Step.ingameBlockFocusFirst, 0);
        var showsBurst = Step is Type1Step.ingameExplainBurstFirst or Type1Step.ingameExplainBurstSecond or Type1Step.ingameExplainBurstThird;
        blockHighlight.Active = !isGreeting && !showsBurst && Step != Type1Step.ingameIntro;
        highlightEffect.Active = !IsDrawing;
        drawI2.Active = Step == Type1Step.ingameDrawFirst;
        drawO4.Active = Step == Type1Step.ingameDrawSecond;
        drawV3.Active = Step == Type1Step.ingameDrawThird;
        bgBtn.IsEnabled = !IsDrawing && Step != Type1Step.ingameIntro;
        manager.dimmed.setDimmedMode(!isGreeting);
        if (Step == Type1Step.ingameIntro)
        {
            StartRoutine(processIntro());
            return;
        }
        PiecesChanged(manager.stage.shapeManager);
        Light();
        Say();
    }

    /// <summary>First only the rows around the gap are bright, from the first burst on the whole board.</summary>
    void Light()
    {
        if (Step < Type1Step.ingameDrawFirst)
            return;
        var board = manager.stage.board;
        var blocks = World.FindActive<LiftedBlocks>()!;
        for (var cell = 0; cell < 2 * IngameDefines.xSize && Step == Type1Step.ingameDrawFirst; cell++)
            blocks.Lift(new(cell % IngameDefines.xSize, board.validBtm + cell / IngameDefines.xSize), true);
        foreach (var part in World.FindActive("OBJ_Root")!.Children)
        {
            if (part.Name != "Backgrounds" && (part.Name is not ("Tiles" or "Blocks") || Step > Type1Step.ingameDrawFirst))
                manager.dimmed.setFrontLayer(part, true);
        }
        manager.dimmed.setFrontLayer(EffectHelper.effectRoot!, true);
    }

    void Say()
    {
        var host = Speeches.Children[subStep];
        host.Active = true;
        var bubble = host.Find("TextBG")!;
        var text = MasterData.instance.getString($"TUTORIAL_TYPE1_{(int)Step + 1:D2}_{subStep:D2}") ?? "";
        speech.Write(text, bubble, isLeft: bubble.Position.X > 0, isLeadingOn: !IsDrawing);
    }

    IEnumerator<Wait> processIntro()
    {
        speech.Silence();
        yield return Wait.Seconds(FilmDelaySeconds);
        SoundManager.instance.StopBGM();
        SoundManager.instance.StopAllSound();
        var film = World.Layouts.Load("intro/Intro")!.Instantiate(null).Get<IntroManager>()!;
        film.Ended += static () =>
        {
            Step = Type1Step.noNeed;
            Finish();
        };
        film.PlayIntro();
        manager.dimmed.setDimmedMode(false);
        // What was lifted would lie over the film.
        World.FindActive("OBJ_Root")!.Active = EffectHelper.effectRoot!.Active = Object.Active = false;
    }
}
