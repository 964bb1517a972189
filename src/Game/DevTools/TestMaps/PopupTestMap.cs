using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Lets developers play stage files that lie among the downloads: first it lists the files, then the stages of one.
/// They are copied there while the game runs, for its start removes what the server doesn't list.</summary>
public sealed class PopupTestMap : Popup
{
    const string Ending = ".ep", Regular = "Episode";
    const float Left = -200, Top = 330, RowHeight = 120;
    const int FileColumns = 3, StageColumns = 4;
    const float FileWidth = 200, StageWidth = 130;

    public ScrollView scrollView;
    public SpriteView background;
    public ZNButton episodeSample, stageSample;
    /// <summary>Lies over the list while the start popup is open.</summary>
    public SceneObject boxColliderObj;

    readonly List<SceneObject> items = [];

    /// <summary>Without its ending; null while the files show.</summary>
    string? selectFilename;

    public override void onPopupOpen(object? openParam) => refreshPanel(null);

    /// <summary>Back to the files, and from there out.</summary>
    public void onCloseBtn()
    {
        if (selectFilename == null)
            Close();
        else
            refreshPanel(null);
    }

    public override void onPopupClose(bool byBackKey) => PlayState.Now.isTestMode = false;

    protected override void OnCreated() => episodeSample.Object.Active = stageSample.Object.Active = false;

    void refreshPanel(string? file)
    {
        selectFilename = file;
        boxColliderObj.Active = false;
        items.ForEach(static item => item.Destroy());
        items.Clear();
        if (file == null)
            setupEpisodes();
        else
            setupStages(file);
        scrollView.ResetPosition();
    }

    void setupEpisodes()
    {
        foreach (var name in Directory.GetFiles(StoredFiles.Folder, "*" + Ending).Order(StringComparer.InvariantCulture).Select(Path.GetFileNameWithoutExtension))
        {
            if (!IsRegular(name!))
                Add(episodeSample, name + Ending, name!.Length < Regular.Length ? "" : name[Regular.Length..], FileColumns, FileWidth, () => refreshPanel(name));
        }
        SetHeight(FileColumns);
    }

    void setupStages(string file)
    {
        for (var stage = 1; stage <= GOHelper.ReadStageFile(file)?.levels.Count; stage++)
        {
            var number = stage;
            Add(stageSample, $"{number}", $"{number}", StageColumns, StageWidth, () => onStageClick(file, number));
        }
        SetHeight(StageColumns);
    }

    /// <summary>"Episode12", a stage file of the map.</summary>
    static bool IsRegular(string name) => name.StartsWith(Regular, StringComparison.Ordinal) && int.TryParse(name[Regular.Length..], out _);

    void Add(ZNButton sample, string name, string text, int columns, float width, Action clicked)
    {
        var button = sample.Instantiate(scrollView.Object);
        button.Object.Name = name;
        button.Object.Position = new Vector2(Left + items.Count % columns * width, Top - items.Count / columns * RowHeight);
        button.Object.Find("txt")!.Get<ZNLabel>()!.SetLiteral(text);
        button.Clicks.Add(clicked);
        button.Object.Active = true;
        items.Add(button.Object);
    }

    /// <summary>The list can be dragged wherever it has a row.</summary>
    void SetHeight(int columns) =>
        background.Size = background.Size with { Y = RowHeight * Math.Max(1, (items.Count + columns - 1) / columns) };

    /// <summary>The server knows nothing of the stage, but who stands ready for the first one plays it.</summary>
    void onStageClick(string file, int stage) => this.Ask<ToC_stageinfo>(new ToS_stageinfo { episode = 1, stage = 1, slotCharCodes = TeamSlots.All() }, reply =>
    {
        var user = GlobalDataManager.UserData;
        (user.userCharCode, user.slotCharDataListForStartPacket) = (reply.curCharCode, reply.slotCharacters);
        PopupManager.instance.Open<PopupGameStart>().InitTestMap(file, stage, Unblock, Unblock);
        boxColliderObj.Active = true;
    });

    void Unblock() => boxColliderObj.Active = false;
}
