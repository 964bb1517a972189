using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A friend in the ranking, to whom a heart can be sent, and who can be asked for one.</summary>
public sealed class FriendRankItem : Component
{
    const int Medals = 3;

    /// <summary>The player's own row and those of others: name, edge of the score.</summary>
    static readonly (Color Name, Color Edge) mine = (Color.White, Color.Black);
    static readonly (Color Name, Color Edge) others = (new(0, 0.251f, 0.4941f), new(0.149f, 0.3373f, 0.5176f));

    /// <summary>The ground of the pictures.</summary>
    static readonly Color myMask = new(1, 0.7647f, 0.1725f), othersMask = new(0.6118f, 0.6902f, 0.7333f);

    public SceneObject obj_MyBG, obj_FriendBG;
    public SpriteView img_Rank, img_Mask, img_Frame, img_CHA;
    public ProfilePicture picture;
    public ZNLabel txt_Rank, txt_Name, txt_ScoreTitle, txt_Score, txt_SendCoolTime;
    public SceneObject btn_HeartSend, btn_HeartMessage, btn_heartCooltime, btn_HeartDisable;

    RankFriendData friend = new();
    Routine? coolTime;

    bool IsMe => friend.userId == GlobalDataManager.UserData.userID;

    /// <summary>What stands around and behind the picture of a player in a ranking.</summary>
    public static void ShowFrame(SpriteView mask, SpriteView frame, bool isMe) =>
        (mask.Color, frame.SpriteName) = isMe ? (myMask, "img_map_user_pic") : (othersMask, "img_map_friends_pic");

    /// <param name="index">The place in the list, from 0.</param>
    /// <param name="byStars">Shows stars in place of the stage.</param>
    public void Set_Friend(int index, RankFriendData data, bool byStars)
    {
        friend = data;
        Object.Name = $"OBJ_FriendItem_{index + 1}";
        obj_MyBG.Active = IsMe;
        obj_FriendBG.Active = !IsMe;
        var colors = IsMe ? mine : others;
        txt_Name.Fill = colors.Name;
        txt_ScoreTitle.Outline = txt_Score.Outline = colors.Edge;
        ShowFrame(img_Mask, img_Frame, IsMe);

        img_Rank.Object.Active = index < Medals;
        txt_Rank.Object.Active = index >= Medals;
        img_Rank.SpriteName = $"icon_ranking_medal_{Math.Min(index + 1, Medals):00}";
        txt_Rank.SetLiteral($"{index + 1}");
        txt_Name.SetLiteral(data.userName);
        txt_ScoreTitle.SetKey(byStars ? "FRIENDS_STAR" : "FRIENDS_STAGE");
        txt_Score.SetLiteral($"{(byStars ? data.star : data.maxStage)}");
        GOHelper.SetCharacterIcon(img_CHA, data.charCode);
        picture.Show(data.userType == (int)LOGINTYPE.GUEST ? "" : data.snsId);
        Set_Heart();
    }

    public void Clicked_SendHeart() => Message.Ask(
        () => this.Ask<ToC_sendingheart>(new ToS_sendingheart { friendId = friend.userId }, reply => TakeHearts(reply.friend)), "POP_FRIEND_SEND");

    public void Clicked_ReqeustHeart() => Message.Ask(
        () => this.Ask<ToC_requestingheart>(new ToS_requestingheart { friendId = friend.userId }, reply => TakeHearts(reply.friend)), "POP_FRIEND_REQUEST");

    /// <summary>The row may show somebody else by now; the answer goes to the friend whom it tells of.</summary>
    void TakeHearts(RankFriendData? now)
    {
        if (now == null || UIManager.instance.list_FriendRanking.Find(other => other.userId == now.userId) is not { } asked)
            return;
        (asked.heartFlag, asked.cooltime, asked.reqCooltime, asked.updtime) = (now.heartFlag, now.cooltime, now.reqCooltime, now.updtime);
        if (asked == friend)
            Set_Heart();
    }

    /// <summary>Shows what can be done with hearts: send one; while that cools down, ask for one; or wait for both.</summary>
    void Set_Heart()
    {
        var isCooling = friend.heartFlag == 2;
        var isWaiting = isCooling && friend.reqCooltime > 0;
        btn_HeartSend.Active = !IsMe && friend.heartFlag == 1;
        btn_HeartMessage.Active = !IsMe && isCooling && !isWaiting;
        btn_heartCooltime.Active = !IsMe && isWaiting;
        btn_HeartDisable.Active = !IsMe && friend.heartFlag == 0;
        txt_SendCoolTime.SetLiteral("");
        coolTime?.Stop();
        if (!IsMe && isCooling)
            this.Restart(ref coolTime, Countdown.timeCheck(friend.updtime, friend.cooltime, isWaiting ? txt_SendCoolTime : null, timeEnd: () =>
            {
                friend.heartFlag = 1;
                Set_Heart();
            }));
    }
}
