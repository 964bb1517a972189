using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A floor of the tower. Its lift is locked, stands open with the player's character, or has gone on.</summary>
public sealed class AzitFloorItem : Component
{
    const int Rooms = 6;
    /// <summary>How far half a door stands from the middle.</summary>
    const float Closed = 30, Open = 90;

    static readonly Color currentFloor = Color.Parse("#FCDB3D"), otherFloor = Color.Parse("#AF8E7C");

    public SceneObject m_currentObj, m_likeObj, m_clearObj, m_lockObj, m_doorObj, m_clearBoxObj;
    public SpriteView m_roomSprite, m_charSprite, m_clearCharSprite, m_clearItemSprite, m_clearItemShadowSprite;
    public ZNLabel m_floorNumLabel, m_likeNumLabel, m_clearItemCountLabel;
    public PositionTween m_leftDoorTween, m_rightDoorTween;

    public enum AzitFloorState { BASIC = 0, CURRENT = 1, CLEAR = 2 }

    /// <param name="likeNum">What clearing it brings.</param>
    public void Init(AzitStage stage, AzitFloorState floorState, int likeNum)
    {
        m_roomSprite.SpriteName = $"room_{(stage.azitStage - 1) % Rooms + 1}";
        m_clearBoxObj.Active = false;
        SetState(floorState);
        m_floorNumLabel.SetLiteral($"{stage.azitStage}");
        m_likeNumLabel.SetLiteral($"x{likeNum}");
        SetCharSprite();
    }

    public void SetState(AzitFloorState floorState)
    {
        m_currentObj.Active = floorState == AzitFloorState.CURRENT;
        m_likeObj.Active = floorState != AzitFloorState.CLEAR;
        m_clearObj.Active = floorState == AzitFloorState.CLEAR;
        m_lockObj.Active = floorState == AzitFloorState.BASIC;
        m_doorObj.Active = false;
        m_floorNumLabel.Outline = floorState == AzitFloorState.CURRENT ? currentFloor : otherFloor;
    }

    public void SetCharSprite()
    {
        var user = GlobalDataManager.UserData;
        GOHelper.SetCharacterIcon(m_charSprite, user.playChaData.tierNo, user.userCharCode);
    }

    /// <summary>The gift of the day waits above the top floor.</summary>
    public void ShowDayClearReward(EventReward reward)
    {
        m_clearBoxObj.Active = true;
        m_clearItemCountLabel.SetLiteral(GOHelper.GetRewardCnt(reward.rewardType, reward.rewardCode, reward.rewardCount));
        RewardPicture.Show(reward, m_clearItemSprite, m_clearCharSprite, m_clearItemShadowSprite);
    }

    /// <summary>The lift is on its way here.</summary>
    public void AwaitLift() => m_doorObj.Active = true;

    /// <summary>The lift still stands here, open.</summary>
    public void ReadyCloseDoor()
    {
        SetState(AzitFloorState.CURRENT);
        m_leftDoorTween.Object.Position = new(-Open, 0);
        m_rightDoorTween.Object.Position = new(Open, 0);
    }

    public IEnumerator<Wait> OpenDoor()
    {
        SetState(AzitFloorState.CURRENT);
        SoundManager.instance.PlaySound("event_azit_dooropen");
        yield return Wait.Run(MoveDoors(Closed, Open));
    }

    public IEnumerator<Wait> CloseDoor()
    {
        SoundManager.instance.PlaySound("event_azit_doorclose");
        yield return Wait.Run(MoveDoors(Open, Closed));
        SetState(AzitFloorState.CLEAR);
    }

    IEnumerator<Wait> MoveDoors(float from, float to)
    {
        (m_leftDoorTween.From, m_leftDoorTween.To) = (new(-from, 0), new(-to, 0));
        (m_rightDoorTween.From, m_rightDoorTween.To) = (new(from, 0), new(to, 0));
        m_leftDoorTween.Restart();
        m_rightDoorTween.Restart();
        yield return Wait.Until(() => !m_rightDoorTween.Enabled);
    }
}
