using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The box of the day in the lobby: how many keys it has, or that it can be opened.</summary>
public sealed class MysteryBoxButton : Component, ISpecialEventButton
{
    /// <summary>All boxes of the day are open.</summary>
    const int Complete = 5;

    public SceneObject mysteryBoxParticle, ingPanel, m_keysObj;
    public ZNLabel m_keysLabel, m_stateLabel;

    MysteryBoxEvent? currentBoxState;
    Routine? mysteryBoxTimeCheck;
    bool isOpening;

    /// <summary>The keys that the box of a grade needs.</summary>
    public static int getRequireCount(int boxGrade) =>
        MasterData.instance.getGachaPriceData($"G_ZNBOX_{boxGrade + 1:D2}")?.sellcount ?? int.MaxValue;

    public bool IsReady => mysteryBoxParticle.Active;

    public void Show(ToC_lounge reply) => showMysteryBox(reply.mysteryBoxEvent);

    public void onZnBoxClick()
    {
        if (currentBoxState is not { SecondsLeft: > 0 } box || isOpening)
            return;
        if (box.boxGrade >= Complete)
            PopupManager.instance.Open<PopupZnBoxComplete>();
        else if (box.key < getRequireCount(box.boxGrade))
            PopupManager.instance.Open<PopupZnBoxIncomplete>().setPopup(box);
        else
            OpenBox();
    }

    /// <summary>After it the next one opens by itself, while there are keys.</summary>
    void OpenBox()
    {
        isOpening = true;
        this.Ask<ToC_znboxreward>(new ToS_znboxreward(), reply =>
        {
            isOpening = false;
            currentBoxState = reply.box;
            PopupManager.instance.Open<PopupReward>().setReward(reply.box!.boxGrade - 1, reply.reward!, () =>
            {
                showMysteryBox(reply.box);
                if (IsReady)
                    onZnBoxClick();
            });
        }, onFailure: () => isOpening = false);
    }

    void showMysteryBox(MysteryBoxEvent? box)
    {
        currentBoxState = box;
        mysteryBoxTimeCheck?.Stop();
        Object.Active = box != null;
        if (box == null)
            return;
        GlobalDataManager.keyBoxGrade = box.boxGrade;
        var number = Math.Min(box.boxGrade + 1, Complete);
        ShowOnly(Object.Find("box")!, $"Today_box{number:D2}");
        ShowOnly(ingPanel.Find("OBJ_BG")!, $"IMG_BG_{number:D2}");
        var needed = getRequireCount(box.boxGrade);
        var (isComplete, isCollecting) = (box.boxGrade >= Complete, box.boxGrade < Complete && box.key < needed);
        mysteryBoxParticle.Active = !isComplete && !isCollecting;
        m_keysObj.Active = isCollecting;
        m_keysLabel.SetLiteral($"{box.key}/{needed}");
        m_stateLabel.Object.Active = !isCollecting;
        m_stateLabel.SetKey(isComplete ? "TODAYS_ZN_COMPLETE" : "QUEST_EP_BTN_TAP");
        Object.GetAbove<EventColumn>()?.SortRightBtn();
        this.Restart(ref mysteryBoxTimeCheck, Countdown.timeCheck(box.packetTime, box.rmnTime, null, () => EventColumn.Remove(this)));
    }

    static void ShowOnly(SceneObject group, string name)
    {
        foreach (var child in group.Children)
            child.Active = child.Name == name;
    }
}
