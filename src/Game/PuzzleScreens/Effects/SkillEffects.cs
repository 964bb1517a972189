using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The skill of the playing character: its band over the board, and what it does there.</summary>
public sealed class SkillEffects : Component, IStagePart
{
    const string Band = "Chaskillpopup_Anima";

    Stage stage = null!;
    BoardEffects effects = null!;
    StageWords words = null!;
    CharInfoData? character;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        effects = World.FindActive("BoardEffects")!.Get<BoardEffects>()!;
        words = World.FindActive<StageWords>()!;
        character = MasterData.instance.GetCharInfoData(GlobalDataManager.UserData.userCharCode);
    }

    public void SkillFired()
    {
        EffectHelper.instantiateEffect("chaSkillFx", StagePlaces.Score);
        if (character is { HasSkill: true } able)
            StartRoutine(Announce(able));
    }

    IEnumerator<Wait> Announce(CharInfoData able)
    {
        if (words.SecondsToRead > 0)
        {
            yield return Wait.Seconds(words.SecondsToRead);
            // The end of the stage has words of its own.
            if (stage.finish.IsWon)
                yield break;
        }
        StageWords.HideBanner();
        var popup = EffectHelper.Replay("Characterskill_popup")!;
        StagePlaces.PlaceAboveBoard(popup, stage);
        EffectHelper.SetText(popup, MasterData.instance.GetCharacterSkillString2(able.skillcode) ?? "", $"{Band}/Skill_item_Label");
        popup.Find($"{Band}/Cha_pos")!.Get<EffectLayer>()!.Sprite = World.Resources.FindSprite("ingame", $"Chaskill_popup_{able.chartype}");
        popup.Find(Band)!.Active = true;
        SoundManager.instance.PlaySound("game_skill_use");
    }

    public void SkillLands(Vector2 at) => effects.Play("Particle_charskill_create", at);

    public void SkillBulletFlies(CellPos to, float seconds) =>
        Flights.Fly("Skill_iron_crash_bullet", StagePlaces.FriendHands, stage.board.idxToPosition(to), seconds);

    public void SkillChangesPiece() => EffectHelper.instantiateEffect("characterSkillFx", StagePlaces.NextPiece);

    public void LightningShown() => EffectHelper.Replay("Item_Lightning_UI");
}
