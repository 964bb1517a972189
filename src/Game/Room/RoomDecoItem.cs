using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>One area of a room, with a decoration or a friend. Where the room is decorated, a button changes it.</summary>
public sealed class RoomDecoItem : Component
{
    const string Nothing = "Prefabs/Room/default_bg", NothingName = "deco_default_";
    /// <summary>Wall and floor are always there; more areas stand before them.</summary>
    const int WholePictures = 2;
    /// <summary>All areas lie behind the buttons and texts of the room.</summary>
    const int FirstDepth = -30;
    const float FigureScale = 0.5f;
    const float ButtonOnNobody = 30, ButtonOnSmall = 50, ButtonOnFriend = 10, ButtonOnLarge = -30;
    const float SmallFriend = 0.9f, LargeFriend = 1.2f;

    const float OutlineSeconds = 0.5f;

    static readonly string[] moods = ["TODAY", "IDLE", "CLEAR", "JOY"];

    public Panel m_decoPanel;
    public SceneObject m_decoObj, m_charObj, m_emptyCharObj, m_newBadgeObj;
    public ZNButton m_changeBtnObj;
    public SpriteView m_changeBtnBg;
    public ScaleTween buyPulse;
    public ZNLabel m_decoCodeLabel;
    public SpriteView m_area01Texture, m_area02Texture, m_decoSprite;
    /// <summary>Of the wall, the floor and all others.</summary>
    public List<ColorTween> m_tweenColor;

    AreaData m_areaData = new();
    List<string> m_decoList = [];
    int m_roomId;
    string m_charType = "";
    FigureView? figure;
    Routine? m_corDecoDefault;

    public bool IsChar { get; private set; }

    /// <summary>How tall the friend who lives here stands; null while nobody does.</summary>
    public float? FigureHeight => figure.Alive() ? figure.Height * figure.Object.Scale.Y / FigureScale : null;

    static bool IsRoomScene => SceneManager.instance.GetRunningSceneName() == "Room";

    int Kind => Math.Min(m_areaData.areaId - 1, WholePictures);

    SpriteView[] Pictures => [m_area01Texture, m_area02Texture, m_decoSprite];

    /// <summary>The bare wall or floor: that of this room, if it has one of its own.</summary>
    string NothingHere
    {
        get
        {
            var own = $"{NothingName}{m_roomId:00}_{m_areaData.areaId:00}";
            return World.Resources.FindAtlas(Nothing)?.Find(own) != null ? own : $"{NothingName}{m_areaData.areaId:00}";
        }
    }

    /// <param name="decoList">The codes that the player owns for this room.</param>
    /// <param name="isPreview">It blinks, for it isn't there yet.</param>
    public void Init(int roomId, AreaData areaData, List<string> decoList, bool isPreview)
    {
        (m_roomId, m_areaData, m_decoList) = (roomId, areaData, decoList);
        StopBlinking();
        m_tweenColor[Kind].Enabled = isPreview;
        GOHelper.setPanelDepth(m_decoPanel.Object, FirstDepth + areaData.areaId);
        var row = MasterData.instance.GetRoomAreas(roomId).First(row => row.areaid == areaData.areaId.ToString());
        IsChar = row.areatype == "CHAR";
        m_charType = row.chartype;
        m_decoObj.Active = !IsChar;
        m_charObj.Active = IsChar;
        m_changeBtnObj.Object.Active = IsRoomScene && PopupManager.instance.FindOpenPopup<PopupRoomBuyDeco>() == null;
        m_changeBtnObj.Object.Position = new(row.btn_x - row.area_x, row.btn_y - row.area_y);
        SetNewBadge();
        if (IsChar)
            ShowFriend();
        else
            ShowDecoration();
        PossibleBuyDeco();
        if (isPreview)
            this.Get<Animator>()!.Play("BTN_Basic");
    }

    /// <param name="point">On the screen.</param>
    public bool HasFriendAt(Vector2 point) => figure.Alive() && figure.Bounds.Contains(point);

    public void LetFriendAnswer() => GOHelper.setCharacterAnimation(figure, moods[0], applySound: true);

    /// <summary>Lets the button pulse while the player can pay something for this area with deco points.</summary>
    public void PossibleBuyDeco()
    {
        var affordable = IsRoomScene && !IsChar && MasterData.instance.GetRoomDecorations(m_roomId, m_areaData.areaId)
            .Exists(row => !m_decoList.Contains(row.decocode) && row.costtype2 == "DECO" && row.costcount2 <= GlobalDataManager.UserData.userDeco);
        buyPulse.Restart();
        buyPulse.Enabled = affordable;
    }

    /// <summary>Asks who or what is to stand here.</summary>
    public void Clicked_Change()
    {
        if (!IsRoomScene)
            return;
        if (IsChar)
        {
            PopupManager.instance.Open<PopupRoomCharacter>().Init(m_charType, m_areaData.areaId);
            return;
        }
        PopupManager.instance.Open<PopupRoomBuyDeco>().Init(m_roomId, m_areaData, m_decoList);
        SetNewBadge();
        PanelRoom.instance.m_roomItem.ShowChangeBtnAll(false);
        PanelRoom.instance.m_roomItem.ShowCharacter(false);
        ShowChoosing();
    }

    /// <summary>Blinks while the player chooses. Where nothing stands, an outline shows what could.</summary>
    public void ShowChoosing()
    {
        StopBlinking();
        if (m_areaData.decoCode == "" && Kind == WholePictures)
            this.Restart(ref m_corDecoDefault, CorShowDecoDefault());
        else
            m_tweenColor[Kind].Enabled = true;
    }

    /// <summary>Marks an area for which there is something that the player hasn't seen.</summary>
    public void SetNewBadge() => m_newBadgeObj.Active = IsRoomScene && NewDecorations.WaitFor(m_roomId, m_areaData.areaId);

    void StopBlinking()
    {
        m_corDecoDefault?.Stop();
        foreach (var blinking in m_tweenColor)
            blinking.Enabled = false;
        foreach (var picture in Pictures)
            picture.Color = Color.White;
    }

    void ShowFriend()
    {
        var code = m_areaData.decoCode;
        var isEmpty = code == "";
        m_emptyCharObj.Active = isEmpty;
        figure?.Object.Destroy();
        figure = null;
        m_changeBtnBg.SpriteName = isEmpty ? "btn_deco_change" : "btn_deco_ch_change";
        if (isEmpty)
        {
            // The lobby shows it too, as a sign that somebody could live here.
            m_changeBtnObj.Object.Active = true;
            m_changeBtnObj.Enabled = IsRoomScene;
            m_changeBtnObj.Object.Position += new Vector2(0, ButtonOnNobody);
            return;
        }
        m_changeBtnObj.Enabled = true;
        figure = GOHelper.InstantiateCharacter(code, m_charObj, new(0, -1), new(FigureScale), m_decoPanel.SortingOrder);
        figure.Play(moods[World.LooksRandom.Next(moods.Length)], loop: true);
        var size = MasterData.instance.GetBasicCharLocalScaleRatio(MasterData.instance.GetCharType(code)) * 0.01f;
        m_changeBtnObj.Object.Position += new Vector2(0, size < SmallFriend ? ButtonOnSmall : size > LargeFriend ? ButtonOnLarge : ButtonOnFriend);
    }

    void ShowDecoration()
    {
        var (code, picture, isWhole) = (m_areaData.decoCode, Pictures[Kind], Kind < WholePictures);
        foreach (var other in Pictures)
            other.Object.Active = other == picture;
        var path = UIManager.instance.GetRoomBundlePath(texture: isWhole, code);
        if (code == "" && isWhole)
            GOHelper.ChangeSprite(picture, "", "", piece: false, Nothing, NothingHere, makePixelPerfect: true);
        else if (path == BundlePath.None)
            picture.Sprite = null;
        else
            GOHelper.ChangeSprite(picture, path.Bundle, path.Asset, piece: false, path.Local, code, makePixelPerfect: true);
        m_decoCodeLabel.Object.Active = picture.Sprite == null && code != "";
        m_decoCodeLabel.SetLiteral(code);
    }

    IEnumerator<Wait> CorShowDecoDefault()
    {
        var path = UIManager.instance.GetRoomEffectBundlePath(MasterData.instance.GetRoomData(m_roomId)!.decogroup);
        for (var picture = 1; ; picture = 3 - picture)
        {
            GOHelper.ChangeSprite(m_decoSprite, path.Bundle, path.Asset, piece: false, path.Local, $"{path.Asset}_{m_areaData.areaId:00}_{picture:00}", makePixelPerfect: true);
            yield return Wait.Seconds(OutlineSeconds);
        }
    }
}
