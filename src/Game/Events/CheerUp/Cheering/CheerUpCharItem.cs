using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A round and who cheers in it, if there is anybody.</summary>
public sealed class CheerUpCharItem : CheerUpFace
{
    static readonly Color plain = Color.Parse("#002462"), chosen = Color.Parse("#FDDB3C"), chosenOutline = Color.Parse("#76400C"),
        free = Color.Parse("#103350"), played = Color.Parse("#121212");

    public SceneObject m_charObj, m_noneObj, m_selectObj;
    public ZNLabel m_roundLabel;

    CheerUpRoundChar? m_roundChar;
    Action<int>? m_clickCallBack;

    /// <summary>A blank one for a round that nobody has.</summary>
    public CheerUpRoundChar RoundChar => m_roundChar ?? new();

    Button Button => this.Get<Button>()!;

    /// <param name="clickCallBack">Gets the round when the player chooses it; without it, there is nothing to choose.</param>
    public void Init(CheerUpRoundChar roundChar, Action<int>? clickCallBack = null)
    {
        (m_roundChar, m_clickCallBack) = (roundChar, clickCallBack);
        Show(roundChar);
        ShowParts(roundChar.roundNo);
        Button.IsEnabled = clickCallBack != null;
        SetSelect(false);
    }

    public void InitNoneChar(int roundNo)
    {
        (m_roundChar, m_clickCallBack) = (null, null);
        ShowParts(roundNo);
        Button.IsEnabled = true;
        Write(free);
        m_selectObj.Active = m_useObj.Active = m_bonusBadge.Active = false;
    }

    /// <summary>Marks the chosen one. A round without a character, or one that was played, stays as it is.</summary>
    public void SetSelect(bool isSelect)
    {
        if (m_roundChar == null || IsUse)
            return;
        m_selectObj.Active = isSelect;
        Write(isSelect ? chosen : plain, isSelect ? chosenOutline : null);
    }

    public override void SetUse()
    {
        base.SetUse();
        m_selectObj.Active = Button.IsEnabled = false;
        Write(played);
    }

    public void Clicked_Select()
    {
        if (m_roundChar == null)
            Message.Ask(static () => PopupGacha.Open(closed: static () => SceneManager.instance.ChangeScene("CheerUp")), "CU_CONFIRM_NEED_CHAR");
        else
            m_clickCallBack?.Invoke(m_roundChar.roundNo);
    }

    void ShowParts(int roundNo)
    {
        m_charObj.Active = m_roundChar != null;
        m_noneObj.Active = m_roundChar == null;
        m_roundLabel.SetKey("CU_COM_ROUND", roundNo);
    }

    void Write(Color letters, Color? outline = null) => (m_roundLabel.Fill, m_roundLabel.Outline) = (letters, outline);
}
