using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A stone is full of crystals, and the friend who is its top prize waits beside it: one draw or nine for amethysts, and a special gift for enough of them.</summary>
public sealed class PopupAmethystGacha : Popup
{
    const float DrawSeconds = 4;
    const string SmallDraw = "AG_COST_1", LargeDraw = "AG_COST_9", Special = "AG_SPECIAL_REWARD";

    static readonly Color smallEdge = Color.Parse("#41E5DFFF"), largeEdge = Color.Parse("#FFF86DFF"), specialEdge = Color.Parse("#11315EFF");

    public SceneObject ani_Body, ani_Special, obj_FullEffect;
    public FigureView topPrize;
    public ZNLabel txt_Timer, txt_SpecialDesc, txt_Gauge, txt_SpecialCount, txt_x1Count, txt_x1Price, txt_x9Count, txt_x9Price;
    public ProgressBar prg_Gauge;
    public SpriteView img_Gauge, img_SpecialIconBg, img_SpecialIcon, img_x1IconBg, img_x1Icon, img_x9IconBg, img_x9Icon;
    public ZNButton btn_Special;

    string eventCode = "";
    int specialCount, specialMax;
    Routine? showing;

    static Dictionary<string, DBAmethystGachaConfigData> Prices => MasterData.instance.amethystGachaConfigData;

    public static void Ask() => AmethystGachaEvent.Row.Enter!(new());

    public void Init(ToC_agachascene scene)
    {
        eventCode = scene.eventCode;
        ShowDraw(SmallDraw, txt_x1Count, txt_x1Price, img_x1Icon, img_x1IconBg, smallEdge);
        ShowDraw(LargeDraw, txt_x9Count, txt_x9Price, img_x9Icon, img_x9IconBg, largeEdge);
        txt_SpecialDesc.SetKey("AG_SPECIAL_RWD_DESC", Prices["AG_SPECIAL_REWARD_COUNT"].ag_value);
        GOHelper.SetButtonIcon(img_SpecialIcon, img_SpecialIconBg, specialEdge, Prices[Special].costtype, Prices[Special].costcode, enable: true);
        if (MasterData.instance.GetAmethystGachaData(eventCode).Find(static row => row is { best_reward: 1, resulttype: "CHAR" }) is { } best)
            GOHelper.SetCharacter(topPrize, best.resultcode);
        ani_Body.Get<Animator>()!.Play("Idle");
        SetGauge(scene.gettingCount, scene.gettingMax, scene.specialCount, scene.specialMax);
        if (scene.rmnTime > 0)
            txt_Timer.CountDown(scene.rmnTime, over: () => EventEnd.Leave(this, seen: Wait.Until(() => showing is not { Running: true })));
    }

    public void Clicked_x1() => Draw(SmallDraw);

    public void Clicked_x9() => Draw(LargeDraw);

    public void Clicked_Reward() => PopupManager.instance.Open<PopupAmethystGachaReward>().Init(eventCode);

    public void Clicked_SpecialReward() => this.Ask<ToC_agachaspecial>(new ToS_agachaspecial(), reply =>
    {
        SetGauge(reply.gettingCount, reply.gettingMax, reply.specialCount, reply.specialMax);
        ShowRewards(reply.rewards, isUnpacked: false);
    });

    static void ShowDraw(string key, ZNLabel count, ZNLabel price, SpriteView icon, SpriteView edge, Color edgeColor)
    {
        count.SetKey("AG_COUNT", Prices[key].ag_value);
        price.SetLiteral($"x{Prices[key].costcount}");
        GOHelper.SetButtonIcon(icon, edge, edgeColor, Prices[key].costtype, Prices[key].costcode, enable: true);
    }

    void Draw(string key)
    {
        var price = Prices[key].costcount;
        if (GlobalDataManager.UserData.userAmethyst < price)
            Message.Tell("ALERT_AMETHYST_NEED");
        else
            Message.Ask(() => SendDraw(key), "CONFIRM_LIMITEDGACHA", price);
    }

    void SendDraw(string key) => this.Ask<ToC_agachagetting>(new ToS_agachagetting { costKey = key }, reply =>
    {
        SetGauge(reply.gettingCount, reply.gettingMax, specialCount, specialMax);
        StartRoutine(ref showing, OpenStone(reply.rewards));
    });

    IEnumerator<Wait> OpenStone(List<EventReward>? rewards)
    {
        using (HoldFrontGuard())
        {
            ani_Body.Get<Animator>()!.Play("Gacha");
            SoundManager.instance.PlaySound("gacha_amethyst");
            yield return Wait.Seconds(DrawSeconds);
        }
        ShowRewards(rewards, isUnpacked: true);
    }

    void ShowRewards(List<EventReward>? rewards, bool isUnpacked) => Rewards.ShowMailed("AG_NM", rewards, Clicked_Close, isUnpacked: isUnpacked);

    void SetGauge(int count, int max, int special, int mostSpecials)
    {
        (specialCount, specialMax) = (special, mostSpecials);
        var hasSpecials = special < mostSpecials;
        var isFull = hasSpecials && count >= max;
        btn_Special.IsEnabled = obj_FullEffect.Active = ani_Special.Get<ScaleTween>()!.Enabled = isFull;
        img_Gauge.SpriteName = hasSpecials ? "img_gauge_fg_01" : "img_gauge_fg_03";
        prg_Gauge.Value = hasSpecials && !isFull ? count / (float)max : 1;
        if (hasSpecials && !isFull)
            txt_Gauge.SetLiteral($"{count}/{max}");
        else
            txt_Gauge.SetKey(isFull ? "COM_GET" : "COM_COMPLETE");
        txt_SpecialCount.SetLiteral($"{special}/{mostSpecials}");
        AmethystGachaEvent.Record.Now?.specialFlag = isFull;
        World.FindActive("AmethystGachaEventBtn")?.Get<EventButton>()?.Mark();
    }
}
