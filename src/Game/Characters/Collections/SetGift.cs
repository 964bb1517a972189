using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The gift of a complete set: how long until it comes again, and the button that takes it.</summary>
public sealed class SetGift : Component
{
    public ZNButton btn_Reward;
    public SpriteView img_Icon;
    public ZNLabel txt_Time;
    public SceneObject obj_Get;
    public SceneObject? obj_Timer, obj_Complete;
    /// <summary>Fills until the gift is ready.</summary>
    public ProgressBar? pb_Wait;

    SetEffectData set = new();
    CollectionData? record;
    Routine? waiting;

    static PanelCharacterList List => CharacterSceneManager.characterList!;

    /// <param name="record">Null for a set of which the player has nobody.</param>
    public void Show(SetEffectData set, CollectionData? record)
    {
        (this.set, this.record) = (set, record);
        GOHelper.SetIcon(img_Icon, SetRecords.GiftOf(set));
        Set_BtnState();
    }

    public void Clicked_Reward()
    {
        btn_Reward.IsEnabled = false;
        Claim(this, [set.setid], Welcome, onFailure: Set_BtnState);
    }

    /// <summary>Takes the gifts of these sets.</summary>
    public static void Claim(Component sender, List<string> sets, Action claimed, Action? onFailure = null) =>
        sender.Ask<ToC_buddysetreward>(new ToS_buddysetreward { sets = sets }, reply =>
        {
            foreach (var next in reply.sets ?? [])
                List.list_Collection.GetValueOrDefault(next.setId)?.Wait(next.rmnTime);
            claimed();
            List.Set_NewCollectingBadge();
        }, onFailure);

    void Welcome()
    {
        Set_BtnState();
        Object.GetAbove<PopupAllCollection>()?.CheckAcceptAllBtn();
        Rewards.ShowMailed("BUDDY_LIST_TITLE", [GOHelper.GetRewardFromCode(SetRecords.GiftOf(set), record?.rwdCount ?? 0)]);
    }

    void Set_BtnState()
    {
        waiting?.Stop();
        var isReady = record?.IsReady == true;
        var isComing = !isReady && record is { rwdState: not 0 };
        btn_Reward.IsEnabled = obj_Get.Active = isReady;
        obj_Complete?.Active = isReady;
        obj_Timer?.Active = !isReady;
        txt_Time.Object.Active = isComing;
        pb_Wait?.Value = isReady ? 1 : 0;
        if (isComing)
            this.Restart(ref waiting, Cor_Wait(record!));
    }

    IEnumerator<Wait> Cor_Wait(CollectionData coming)
    {
        for (int left; (left = coming.SecondsLeft) > 0;)
        {
            txt_Time.SetLiteral(GOHelper.GetTimeString(left));
            pb_Wait?.Value = 1 - (float)left / Math.Max(left, coming.rwdInterval);
            yield return Wait.Seconds(1);
        }
        Set_BtnState();
        Object.GetAbove<PopupAllCollection>()?.CheckAcceptAllBtn();
        List.Set_NewCollectingBadge();
    }
}
