using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The end of a run: what it brought, and the way to the next one.</summary>
public sealed class SnakeGameOverUI : SnakeScoreScreen
{
    public ZNLabel txt_Title, m_startCoinLabel;
    public FigureView nibbet;
    public List<SceneObject> list_Praise;
    public SceneObject btn_Restart;
    public SnakeHintBadge m_restartBadgeObj;

    static int PlayCoin => MasterData.instance.Settings["MG_PLAY_COIN"].CostCount;

    public void Init(int score, int bestScore, bool isRecord)
    {
        Object.Active = true;
        var hasMedals = score > 0;
        txt_Title.SetKey(hasMedals ? "MG_OVER_TITLE" : "MG_OVER_NONE");
        nibbet.Play(hasMedals ? "WINNER" : "FAIL", loop: true);
        list_Praise.ForEach(praise => praise.Active = hasMedals);
        m_startCoinLabel.SetLiteral($"{PlayCoin}");
        InitScore(score, bestScore, isRecord);
        if (isRecord)
            SoundManager.instance.PlaySound("fanfare_event_result");
        btn_Restart.Active = !SnakeEvent.Row.IsOver;
        m_restartBadgeObj.Show(btn_Restart.Active ? SnakeHint.For() : null);
    }

    public void Clicked_Restart()
    {
        if (SnakeEvent.Row.IsOver)
            Clicked_Close();
        else if (GlobalDataManager.UserData.userCoin >= PlayCoin)
            SceneManager.instance.ChangeScene("Snake");
        else
            Message.Tell(static () => PopupManager.instance.Open<PopupMiniGameSnakeCoin>(), "MG_ALERT_NEEDCOIN");
    }

    public void Clicked_Close() => SnakeGameMain.Leave();
}
