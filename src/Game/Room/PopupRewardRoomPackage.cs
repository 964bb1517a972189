using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Shows a package of decorations that the player was given, and puts it up on request.</summary>
public sealed class PopupRewardRoomPackage : RoomPackagePopup
{
    DBRoomPackageData? m_packageData;

    /// <param name="reward">Its code is that of the package.</param>
    public void Init(EventReward reward)
    {
        m_packageData = MasterData.instance.GetRoomPackageData(reward.rewardCode);
        if (m_packageData == null)
            return;
        m_titleLabel.ForEach(label => label.Format("TITLE_GET_DECOSET", Room));
        ShowContent(m_packageData, GlobalDataManager.roomList?.Find(room => room.roomId == Room)?.decoList);
    }

    int Room => int.TryParse(m_packageData?.roomid, out var room) ? room : 0;

    public void Clicked_Set()
    {
        if (m_packageData == null || AreasOf(m_packageData) is not { Count: > 0 } areas)
            return;
        Send<ToC_roomdecoset>(new ToS_roomdecoset { roomId = Room, decoList = areas }, static reply => RoomVisit.Go(reply.roomId));
    }

    public void Clicked_OK() => Close();
}
