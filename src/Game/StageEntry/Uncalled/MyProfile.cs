using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The player's picture above a stage of a map, with the friends who stand there.</summary>
public sealed class MyProfile : Component
{
    const float heightOfStage = 70, JumpHeight = 50, Seconds = 1;
    const string MoveSound = "main_nextstage_move";

    static readonly Vector2 intoLock = new(0, -15);

    public AlphaTween ta_Profile;
    public ScaleTween ts_Profile;
    public FriendProfile obj_FriendProfile;

    float heightOfCha;

    Vector2 Above => new(0, heightOfStage + heightOfCha);

    /// <param name="skeletonHeight">Of the character below it.</param>
    public void Set_Profile(int stage, float skeletonHeight)
    {
        heightOfCha = skeletonHeight / 2;
        obj_FriendProfile.SetProfilesForStage(stage);
    }

    /// <summary>Stands at a stage, in the player's highest episode only.</summary>
    public void Set_ProfilePosition(int episode, int stage)
    {
        Set_ProfilePosition(StagePosition.GetStagePosition(stage));
        Set_Visible(episode == GlobalDataManager.UserData.userMaxEpisode);
    }

    public void Set_ProfilePosition(StageIcon stage) => Set_ProfilePosition(stage.Object.Position);

    public void Set_ProfilePosition(Vector2 stage) => Object.Position = stage + Above;

    public void MoveTo_Profile(int from, int to) => MoveTo_Profile(StagePosition.GetStagePosition(from), StagePosition.GetStagePosition(to));

    public void MoveTo_Profile(Vector2 from, Vector2 to)
    {
        Set_ProfilePosition(from);
        SoundManager.instance.PlaySound(MoveSound);
        Object.MoveTo(to + Above, Seconds).With(Ease.InCubic);
    }

    /// <summary>Jumps into the lock that ends the episode, and is gone.</summary>
    public void JumpTo_Profile(int fromStage)
    {
        Set_ProfilePosition(StagePosition.GetStagePosition(fromStage));
        SoundManager.instance.PlaySound(MoveSound);
        Object.JumpTo(EpisodeLockPosition.GetLockPosition() + intoLock, JumpHeight, Seconds);
        ta_Profile.Restart();
        ts_Profile.Restart();
    }

    /// <summary>For the end of its motions: touches reach the lobby again.</summary>
    public void FinishedCallBack() => EpisodeManager.Find<LobbyPopups>()?.ReleaseLobby();

    public void Set_Visible(bool visible)
    {
        ta_Profile.Object.Alpha = visible ? 1 : 0;
        ts_Profile.Object.Scale = new(visible ? 1 : 0);
    }
}
