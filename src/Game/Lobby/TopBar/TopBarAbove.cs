using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows the bar with the currencies above a popup while that is open: <c>&lt;TopBarAbove type="GACHA"/&gt;</c> in its layout.
/// When it closes, the bar goes back to where the popup below it, or the scene, has it.</summary>
public sealed class TopBarAbove : Component
{
    /// <summary>Above all panels of its popup, below the next one.</summary>
    const int Height = 28;

    /// <summary>Which counters it shows.</summary>
    public PanelTopType Type { get; set; } = PanelTopType.NORMAL;

    /// <summary>Takes the bar away instead: <c>&lt;TopBarAbove hides="true"/&gt;</c>.</summary>
    public bool Hides { get; set; }

    /// <summary>Shows or hides the bar for the scene, or for a popup that has none above it. While others have it, that counts once they have closed.</summary>
    public static void Show(PanelUITop bar, bool show) => World.Current.State<Stack>().Show(bar, show);

    protected override void OnShown() => World.State<Stack>().Add(this);

    protected override void OnHidden() => World.State<Stack>().Remove(this);

    /// <summary>Who wants the bar; the newest has it.</summary>
    sealed class Stack
    {
        readonly List<TopBarAbove> wanting = [];
        (int Depth, PanelTopType Type, bool Shows) before;

        // A popup finds its place among the others only after it was shown for the first time.
        public Stack() => PopupManager.instance.StackChanged += () =>
        {
            if (wanting.Count > 0 && PopupManager.instance.panelUITop is { } bar && bar.Alive())
                Place(bar);
        };

        public void Add(TopBarAbove popup)
        {
            // A scene without the bar, such as a stage, has it for as long as the popup is open.
            var shows = PopupManager.instance.panelUITop is { Object.Active: true };
            PopupManager.instance.initPopupManager();
            var bar = PopupManager.instance.panelUITop;
            if (bar == null)
                return;
            wanting.RemoveAll(static other => !other.Alive());
            if (wanting.Count == 0)
                before = (bar.GetPanelDepth(), bar.type, shows);
            wanting.Remove(popup);
            wanting.Add(popup);
            Place(bar);
        }

        public void Remove(TopBarAbove popup)
        {
            if (wanting.Remove(popup) && PopupManager.instance.panelUITop is { } bar && bar.Alive())
                Place(bar);
        }

        public void Show(PanelUITop bar, bool show)
        {
            before.Shows = show;
            bar.Show(wanting.FindLast(static popup => popup.Alive()) is { } newest ? !newest.Hides : show);
        }

        void Place(PanelUITop bar)
        {
            var (depth, type, shows) = wanting is [.., var newest] ? ((newest.Object.GetAbove<Panel>()?.Depth ?? 0) + Height, newest.Type, !newest.Hides) : before;
            // A hidden bar takes no depth.
            bar.Show(true);
            bar.SetPanelDepth(depth);
            bar.setPanelTopType(type);
            bar.Show(shows);
        }
    }
}
