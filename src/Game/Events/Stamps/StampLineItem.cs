using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A line of up to five stamps with the ticket for a full one.</summary>
public sealed class StampLineItem : Component
{
    const float Middle = 210;
    const float PaperSeconds = 1.1f, PrintSeconds = 0.4f;

    /// <summary>Distances between the stamps of a line, by their number.</summary>
    static readonly float[] steps = [0, 0, 140, 110, 90, 79];

    /// <summary>Ticket, letters and their outline of the first three lines.</summary>
    static readonly (string Ticket, Color Text, Color Outline)[] colors =
    [
        ("img_ticket_b", Color.Parse("#254E76"), Color.Parse("#39CCFB")),
        ("img_ticket_g", Color.Parse("#085153"), Color.Parse("#3DDDD9")),
        ("img_ticket_p", Color.Parse("#53116B"), Color.Parse("#E399FF")),
    ];

    public SceneObject obj_Line, obj_StampList, obj_RewardDone, obj_Reward, obj_LineStamp, obj_LineParticle;
    public List<StampQuestItem> list_Stamps;
    public SpriteView img_RewardBg, img_RewardChar, img_RewardLine, img_RewardItem, img_LineStamp;
    public ZNLabel txt_RewardCount, txt_CompleteCount;

    public EventLineData Data { get; private set; } = new();

    public void SetInfo(EventLineData line, int index, StampQuestData? quest)
    {
        Data = line;
        var (ticket, text, outline) = colors[Math.Min(index, colors.Length - 1)];
        img_RewardBg.SpriteName = ticket;
        txt_RewardCount.Fill = txt_CompleteCount.Fill = text;
        img_RewardLine.Color = outline;
        ShowReward(quest);
        ShowFull(line.oldCompFlag == StampMark.Seen);
        LayStamps(line.quests ?? []);
    }

    /// <summary>The paper nods, and a large print fills the line.</summary>
    public IEnumerator<Wait> Stamp()
    {
        Data.oldCompFlag = StampMark.Seen;
        obj_Line.Get<Animator>()!.Play("Complete");
        SoundManager.instance.PlaySound("event_bingo_paper");
        yield return Wait.Seconds(PaperSeconds);
        ShowFull(true);
        img_LineStamp.Object.RestartTweens();
        obj_LineParticle.Active = true;
        yield return Wait.Seconds(PrintSeconds);
    }

    void ShowFull(bool isFull)
    {
        obj_StampList.Active = obj_Reward.Active = !isFull;
        obj_LineStamp.Active = obj_RewardDone.Active = isFull;
        obj_LineParticle.Active = false;
    }

    void ShowReward(StampQuestData? quest)
    {
        obj_Reward.Active = quest != null;
        txt_CompleteCount.SetLiteral(quest == null ? "" : $"({Data.curValue}/{quest.targetvalue})");
        if (quest == null)
            return;
        RewardPicture.Show(new() { rewardType = quest.rewardtype, rewardCode = quest.rewardcode }, img_RewardItem, img_RewardChar, img_RewardLine);
        txt_RewardCount.SetLiteral(quest.rewardtype == "CHAR" ? "" : GOHelper.GetRewardCnt(quest.rewardtype, quest.rewardcode, quest.rewardcount));
    }

    /// <summary>A line has one to five stamps; of another number none shows.</summary>
    void LayStamps(List<EventStampData> stamps)
    {
        var step = steps.ElementAtOrDefault(stamps.Count);
        for (var i = 0; i < list_Stamps.Count; i++)
        {
            var shows = stamps.Count <= list_Stamps.Count && i < stamps.Count;
            list_Stamps[i].Object.Active = shows;
            if (!shows)
                continue;
            list_Stamps[i].Object.Position = new(Middle + step * (i - (stamps.Count - 1) / 2f), 0);
            list_Stamps[i].SetInfo(stamps[i]);
        }
    }
}
