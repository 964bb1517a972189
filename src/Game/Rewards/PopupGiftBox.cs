using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows one reward that waits in the mailbox.</summary>
public sealed class PopupGiftBox : Popup, IBackKey
{
    const string Figures = "CharParent/ClippingPanel";

    public ZNLabel rewardName;
    public SpriteView rewardIcon;
    public SceneObject rewardCharacter;

    Action? onOkay, onGiftBox;

    public void initGiftBoxPopup(string rewardType, string rewardCode, int rewardCount, Action? onOkay, Action? onGiftBox)
    {
        (this.onOkay, this.onGiftBox) = (onOkay, onGiftBox);
        rewardName.SetKey("COM_REWARD_COUNT", GOHelper.GetRewardText(rewardCode == "" ? rewardType : rewardCode), rewardCount);
        var isCharacter = rewardType == "CHAR";
        rewardCharacter.Active = isCharacter;
        rewardIcon.Object.Active = !isCharacter;
        foreach (var figure in rewardCharacter.Find(Figures)!.Children)
            figure.Active = isCharacter && rewardCode.StartsWith(figure.Name, StringComparison.Ordinal);
        var icon = isCharacter ? rewardCharacter.Find(Figures)!.Children.FirstOrDefault(static figure => figure.Active)?.Get<SpriteView>() : rewardIcon;
        if (icon != null)
            GOHelper.SetRewardIcon(icon, rewardType, rewardCode);
        SoundManager.instance.PlaySound("popup_gift_box");
    }

    bool IBackKey.ClosesByBackKey() => false;

    public void onOkayBtn()
    {
        onOkay?.Invoke();
        Close();
    }

    public void onGiftBoxBtn()
    {
        onGiftBox?.Invoke();
        Close();
        Mailbox.sendMailbox();
    }
}
