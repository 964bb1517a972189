using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A button of the booth. It is grey when the event is over; one that shoots sells blasters when there are too few.</summary>
public sealed class BlasterButton : ZNButton
{
    static readonly Color resting = Color.Parse("#6A6180");

    public SpriteView ground;
    public List<ZNLabel> captions;
    public SpriteView? img_Gun, img_GunBg;
    public SceneObject? btn_Buy;

    string openGround = "";
    Color? ready;

    /// <summary>The blasters that it takes.</summary>
    public int Shots { get; set; }

    public void Show(bool isOpen, BundlePath skin)
    {
        IsEnabled = isOpen;
        ground.SpriteName = isOpen ? openGround : "btn_global_06";
        foreach (var caption in captions)
            caption.Outline = isOpen ? ready : resting;
        if (img_Gun == null)
            return;
        skin.Dress(img_Gun, isOpen ? "icon_btn_EV_FIZZO" : "icon_btn_EV_FIZZO_BW");
        skin.Dress(img_GunBg!, "icon_btn_EV_FIZZO_bg");
        img_Gun.Object.Get<RotationTween>()!.Enabled = isOpen;
    }

    public void ShowCount(int guns) => btn_Buy?.Active = IsEnabled && guns < Shots;

    protected override void OnCreated()
    {
        base.OnCreated();
        (openGround, ready) = (ground.SpriteName, captions[0].Outline);
    }
}
