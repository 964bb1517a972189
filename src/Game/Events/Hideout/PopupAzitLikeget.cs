namespace Zuno.Game;

/// <summary>The likes for a cleared floor. Its animation tells when to add them, and when it is over.</summary>
public sealed class PopupAzitLikeget : Popup
{
    public ZNLabel m_likeNumLabel;

    Action? m_addLikeNumCallBack;

    public void Init(int likeNum, Action addLikeNumCallBack)
    {
        m_addLikeNumCallBack = addLikeNumCallBack;
        HoldBackKey();
        m_likeNumLabel.SetLiteral($"x{likeNum}");
        SoundManager.instance.PlaySound("event_azit_thumb");
    }

    public void OnAnimationAddLikeNum() => m_addLikeNumCallBack?.Invoke();

    public void OnAnimationEnd() => Close();
}
