using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>An episode and the way to it.</summary>
public sealed class ShortCutItem : Component
{
    const float PauseSeconds = 0.4f;

    public SceneObject obj_CommingSoon;
    public EpisodeLook obj_Enable, obj_Current, obj_Disable;

    int index;
    bool b_Send;

    static UserData User => GlobalDataManager.UserData;

    /// <param name="index">The episode, from 0.</param>
    /// <param name="commingSoon">It isn't made yet.</param>
    public void Set_ShortCutItem(int index, EpisodeData data, bool commingSoon)
    {
        (this.index, b_Send) = (index, false);
        Object.Name = $"SC_Item_{index + 1}";
        obj_CommingSoon.Active = commingSoon;
        var shown = commingSoon ? null : index > User.userMaxEpisode ? obj_Disable : index == User.focusEpisode ? obj_Current : obj_Enable;
        foreach (var look in new[] { obj_Enable, obj_Current, obj_Disable })
            look.Object.Active = look == shown;
        shown?.Show(index, data);
    }

    public void Clicked_ShortCutItem()
    {
        if (b_Send)
            return;
        b_Send = true;
        EpisodeManager.Find<PanelEpisode>()?.Init(index, bridge: true);
        Invoke(nameof(EnableBtn), PauseSeconds);
    }

    public void EnableBtn() => b_Send = false;
}
