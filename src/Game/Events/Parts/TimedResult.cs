using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The end of a play against the clock: a glad friend, what was found, and the ways on.
/// It stays until the next popup is there, since nothing else leads out of the stage.</summary>
public abstract class TimedResult : Popup, IBackKey
{
    const float FigureScale = 0.5f, ClearMusicDelaySeconds = 2;
    const int FigureOrder = 10;

    /// <summary>Keys and churros take a line of their own.</summary>
    const float LineHeight = 46;

    static readonly Vector2 figurePlace = new(-145, 80), windowSize = new(568, 858), boardSize = new(491, 134), buttonsPlace = new(0, 35);

    public SceneObject characterPos, obj_Btns, obj_MysteryBox, obj_Churros;
    public SpriteView img_BG, img_Board;
    public ZNLabel txt_MysterboxCount, txt_ChurrosCount;

    FigureView? clear_CHA;

    public void PlayClearBGM() => SoundManager.instance.PlayBGM("bgm_clear", ignoreSameName: true);

    /// <summary>Back to the event.</summary>
    public override void Clicked_Close() => StageExits.Leave();

    bool IBackKey.ClosesByBackKey()
    {
        Clicked_Close();
        return false;
    }

    protected void ShowPlay()
    {
        SoundManager.instance.StopBGM();
        SoundManager.instance.PlaySound("fanfare_mission_clear");
        Invoke(nameof(PlayClearBGM), ClearMusicDelaySeconds);
        clear_CHA?.Object.Destroy();
        var order = this.Get<Panel>()!.SortingOrder + FigureOrder;
        clear_CHA = GOHelper.InstantiateCharacter(GlobalDataManager.UserData.userCharCode, characterPos, figurePlace, new(FigureScale), order);
        GOHelper.setCharacterAnimation(clear_CHA, "JOY", loop: true, applySound: true);
        ShowFindings();
    }

    void ShowFindings()
    {
        var found = GameManager.instance?.stage.statistics;
        var (boxes, churros) = (found?.GainKeyBoxCount ?? 0, found?.TotalGainChurrosCount ?? 0);
        obj_MysteryBox.Active = boxes > 0;
        txt_MysterboxCount.SetLiteral($"x{boxes}");
        obj_Churros.Active = churros > 0;
        txt_ChurrosCount.SetLiteral($"x{churros}");
        var line = new Vector2(0, boxes > 0 || churros > 0 ? LineHeight : 0);
        img_BG.Size = windowSize + line;
        img_Board.Size = boardSize + line;
        obj_Btns.Position = line == Vector2.Zero ? buttonsPlace : Vector2.Zero;
    }
}
