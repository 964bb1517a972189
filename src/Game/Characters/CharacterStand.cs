using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Where a character stands in a popup. It answers a touch with a gesture and its voice.</summary>
public sealed class CharacterStand : Component
{
    const string Answer = "TODAY";
    const float FigureScale = 0.5f;
    const float Aside = 150;
    const float LeaveSeconds = 0.5f, FadeOutSeconds = 0.3f, NextAfterSeconds = 0.15f, ComeSeconds = 0.5f, FadeInSeconds = 0.15f;

    FigureView? figure, leaving;

    /// <summary>One goes and another comes.</summary>
    public bool IsChanging => leaving != null;

    public void Show(string charCode)
    {
        Clear();
        figure = Create(charCode);
    }

    /// <summary>Another character comes from the right for 1, from the left for -1, and drives out who stands there.</summary>
    public void Change(string charCode, int direction)
    {
        if (figure == null)
            Show(charCode);
        else
            StartRoutine(Cor_Change(charCode, new(direction * Aside, 0)));
    }

    public void Clicked_Cha()
    {
        if (!IsChanging)
            GOHelper.setCharacterAnimation(figure, Answer, applySound: true);
    }

    protected override void OnHidden() => Clear();

    IEnumerator<Wait> Cor_Change(string charCode, Vector2 aside)
    {
        Silence();
        leaving = figure!;
        leaving.Object.MoveTo(-aside, LeaveSeconds).With(Ease.InSine);
        leaving.Object.FadeTo(0, FadeOutSeconds);
        yield return Wait.Seconds(NextAfterSeconds);
        figure = Create(charCode);
        figure.Object.Position = aside;
        figure.Object.Alpha = 0;
        figure.Object.MoveTo(Vector2.Zero, ComeSeconds).With(Ease.OutCubic);
        figure.Object.FadeTo(1, FadeInSeconds);
        yield return Wait.Seconds(ComeSeconds);
        leaving.Object.Destroy();
        leaving = null;
    }

    /// <summary>Stands in front of the popup's own panel, behind those above it.</summary>
    FigureView Create(string charCode) =>
        GOHelper.InstantiateCharacter(charCode, Object, Vector2.Zero, new(FigureScale), Object.GetAbove<Panel>()!.SortingOrder + 1);

    void Clear()
    {
        Silence();
        figure?.Object.Destroy();
        leaving?.Object.Destroy();
        figure = leaving = null;
    }

    void Silence()
    {
        if (figure != null)
            SoundManager.instance.StopSound(GOHelper.getDefaultCharSound(figure.Object.Name, Answer) ?? "");
    }
}
