using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Offers another quest for rubies, or for an ad while there is one.</summary>
public sealed class QuestChangePanel : Component
{
    public SceneObject obj_rubyBtn;
    public SceneObject obj_rubyOnlyBtn;
    public SceneObject obj_showAdBtn;
    public ZNLabel txt_rubyLabel;
    public ZNLabel txt_rubyOnlyLabel;

    public void Show(bool showAd, string rubyPrice)
    {
        obj_rubyBtn.Active = obj_showAdBtn.Active = showAd;
        obj_rubyOnlyBtn.Active = !showAd;
        (showAd ? txt_rubyLabel : txt_rubyOnlyLabel).SetLiteral(rubyPrice);
    }
}
