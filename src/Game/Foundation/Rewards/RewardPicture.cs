using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Layouts give things and friends pictures of their own, since friends are larger.</summary>
public static class RewardPicture
{
    /// <summary>Draws a reward in the picture that fits it, and hides the other.</summary>
    /// <param name="outline">Coloured, behind a thing.</param>
    public static void Show(EventReward reward, SpriteView thing, SpriteView character, SpriteView? outline = null)
    {
        var isCharacter = reward.rewardType.Contains("CHAR");
        thing.Object.Active = !isCharacter;
        character.Object.Active = isCharacter;
        outline?.Object.Active = !isCharacter;
        if (outline == null || isCharacter)
            GOHelper.SetRewardIcon(isCharacter ? character : thing, reward.rewardType, reward.rewardCode);
        else
            GOHelper.SetButtonIcon(thing, outline, outline.Color, reward.rewardType, reward.rewardCode, enable: true);
    }
}
