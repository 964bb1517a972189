using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets the player choose the language: once at the title, later in the settings.</summary>
public sealed class PopupSettingLang : Popup
{
    public ZNLabel txt_Title;
    public ZNLabel txt_OK;
    public SceneObject btn_Close;
    public List<LanguageRow> rows;

    Action? closeCallBack;
    Action? onConfirmAction;

    static ref Localizer.Locale Chosen => ref UIManager.instance.tempLocale;

    /// <param name="isTitle">The choice can't be declined.</param>
    public void Init(Action closeCallBack, Action onConfirmAction, bool isTitle)
    {
        (this.closeCallBack, this.onConfirmAction) = (closeCallBack, onConfirmAction);
        btn_Close.Active = !isTitle;
        Choose(Localizer.instance.getCurrentLocale());
    }

    public void Clicked_Korea() => Choose(Localizer.Locale.KR);

    public void Clicked_USA() => Choose(Localizer.Locale.EN);

    public void Clicked_Japan() => Choose(Localizer.Locale.JP);

    public void Clicked_Taiwan() => Choose(Localizer.Locale.TW);

    public void Clicked_Espanol() => Choose(Localizer.Locale.ES);

    /// <summary>The game doesn't speak Thai yet; no row leads here.</summary>
    public void Clicked_Thailand() => Choose(Localizer.Locale.EN);

    public void Clicked_OK()
    {
        Localizer.instance.setLocale(Chosen);
        setupTitle(Chosen);
        onConfirmAction?.Invoke();
        Close();
    }

    public override void Clicked_Close()
    {
        closeCallBack?.Invoke();
        Close();
    }

    /// <summary>The title and the button speak the language that would be taken.</summary>
    public void setupTitle(Localizer.Locale locale)
    {
        foreach (var (label, text) in new[] { (txt_Title, BuiltinTexts.Language.In(locale)), (txt_OK, BuiltinTexts.Confirm.In(locale)) })
        {
            label.forceFont(text, locale);
            label.SetLiteral(text);
        }
    }

    void Choose(Localizer.Locale locale)
    {
        Chosen = locale;
        setupTitle(locale);
        foreach (var row in rows)
            row.Check(row.Language == locale);
    }
}
