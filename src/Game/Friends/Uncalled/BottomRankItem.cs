using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player of a ranking, small enough to stand beside others.</summary>
public sealed class BottomRankItem : Component
{
    static readonly Color myName = new(0.988f, 0.858f, 0.239f), othersName = new(0.415f, 0.745f, 0.96f);

    public SpriteView img_Mask, img_Frame;
    public ProfilePicture picture;
    public ZNLabel txt_Rank, txt_Name, txt_Score;

    /// <summary>Stands on the item where there is room.</summary>
    public FigureView figure;

    public void Set_Rank(RankData player)
    {
        var isMe = player.userId == GlobalDataManager.UserData.userID;
        FriendRankItem.ShowFrame(img_Mask, img_Frame, isMe);
        picture.Show(player.userType == (int)LOGINTYPE.GUEST ? "" : player.snsId);
        txt_Rank.SetLiteral($"{player.rank}");
        txt_Name.SetLiteral(player.userName);
        txt_Name.Fill = isMe ? myName : othersName;
        txt_Score.SetLiteral(StringHelper.toMonetaryString(player.score));
    }
}
