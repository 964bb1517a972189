using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the shots have brought: one prize large, or up to nine together.</summary>
public sealed class PopupFizzoGunResult : Popup
{
    const int Layers = 5;

    /// <summary>How many lie in each row, by their number.</summary>
    static readonly int[][] rows = [[], [1], [2], [1, 2], [2, 2], [3, 2], [3, 3], [2, 3, 2], [3, 3, 2], [3, 3, 3]];

    static readonly TitleLook[] looks =
    [
        new("#34EEF8", "#02ABE8", "#B5FEFF", "#0196DA", "#1B459B", "#1B459B"),
        new("#F4F48D", "#B1D152", "#F4F6C3", "#71A92C", "#294C10", "#294C10"),
        new("#ED9FE0", "#CB53E7", "#F8CDEE", "#8524C1", "#5D167F", "#5D167F"),
        new("#FFE375", "#FCBC23", "#FFF1AA", "#FA9713", "#C82C12", "#9A250A"),
    ];

    public SceneObject obj_Single, obj_Grid, obj_GridParticle3, obj_GridParticle4;
    public FizzoGunResultItem single;
    public List<FizzoGunResultItem> list_Item;
    /// <summary>The layers of both titles, each from the back.</summary>
    public List<ZNLabel> list_Title;
    public ZNLabel txt_Total;

    string eventType = "";

    public void Init(ToC_qygunshoot shots, string eventCode)
    {
        HoldBackKey();
        eventType = shots.eventType;
        var results = shots.rewards ?? [];
        var skin = BubbleBlasterEvent.Skin(eventCode, "main");
        var grade = Math.Clamp(results.Max(static result => (int?)result.grade) ?? 1, 1, looks.Length);
        ShowTitle(grade);
        obj_Single.Active = results.Count == 1;
        obj_Grid.Active = results.Count != 1;
        if (results.Count == 1)
        {
            single.Init(results[0], skin);
        }
        else
        {
            for (var i = 0; i < list_Item.Count; i++)
            {
                list_Item[i].Object.Active = i < results.Count;
                if (i >= results.Count)
                    continue;
                list_Item[i].Object.Position = PlaceOf(i, Math.Min(results.Count, list_Item.Count));
                list_Item[i].Init(results[i], skin);
            }
            txt_Total.SetKey("ZG_RESULT_PT", results.Sum(static result => result.point));
            obj_GridParticle3.Active = grade == 3;
            obj_GridParticle4.Active = grade == 4;
        }
        SoundManager.instance.PlaySound("event_fizzogun_reward");
    }

    /// <summary>Back to the booth, which shows what the shots have changed. When it can't be told, the booth closes too and is asked anew at the next visit.</summary>
    public void Clicked_Ok() =>
        this.Ask<ToC_qygunscene>(new ToS_qygunscene { eventType = eventType }, scene =>
        {
            PopupManager.instance.FindOpenPopup<PopupFizzoGunEvent>()?.Show(scene);
            Close();
        }, onFailure: () =>
        {
            Close();
            PopupManager.instance.FindOpenPopup<PopupFizzoGunEvent>()?.Clicked_Close();
        });

    /// <summary>Rows are centred, the first one on top.</summary>
    internal static Vector2 PlaceOf(int index, int count)
    {
        var spacing = count <= 2 ? new Vector2(260, 0) : new Vector2(195, 180);
        var (row, place) = (0, index);
        while (place >= rows[count][row])
            place -= rows[count][row++];
        return spacing * new Vector2(place - (rows[count][row] - 1) / 2f, (rows[count].Length - 1) / 2f - row);
    }

    void ShowTitle(int grade)
    {
        var look = looks[grade - 1];
        for (var i = 0; i < list_Title.Count; i++)
        {
            var title = list_Title[i];
            title.SetKey($"ZG_TIER_{grade:D2}");
            switch (Layers - i % Layers)
            {
                case 1:
                    (title.Fill, title.Bottom) = (Color.Parse(look.Top), Color.Parse(look.Bottom));
                    break;
                case 2:
                    title.Fill = Color.Parse(look.Light);
                    break;
                case 3:
                    title.Fill = Color.Parse(look.Shade);
                    break;
                default:
                    (title.Fill, title.Outline) = (Color.Parse(look.Back), Color.Parse(look.Edge));
                    break;
            }
        }
    }

    sealed record TitleLook(string Top, string Bottom, string Light, string Shade, string Edge, string Back);
}
