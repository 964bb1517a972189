using System.Numerics;

namespace Zuno.Game;

/// <summary>Where the stages of an episode lie on the maps of each type. Without a type there is no map, and all lies in its middle.</summary>
public static class StagePosition
{
    static readonly Vector2[][] maps =
    [
        [
            new(-105, -320), new(31, -230), new(133, -136), new(165, 1), new(82, 110), new(-30, 199), new(-139, 295), new(-104, 426), new(10, 515),
            new(132, 594), new(94, 710), new(-25, 789), new(-125, 877), new(-100, 1002), new(17, 1088), new(118, 1167), new(71, 1260),
        ],
        [
            new(-186, -289), new(-33, -213.6f), new(99, -132), new(170, -7), new(108, 134), new(-18, 210), new(-142, 276), new(-135, 416), new(24, 505),
            new(156, 603), new(127, 723), new(-16, 789), new(-147, 873), new(-132, 1004), new(25, 1081), new(153, 1155), new(92, 1249),
        ],
        [
            new(-203, -314), new(-38, -235), new(105, -150), new(182, -9), new(127, 123), new(-1, 195), new(-155, 290), new(-127, 425), new(41, 511),
            new(154, 585), new(164, 709), new(-7, 788), new(-154, 883), new(-108, 1018), new(29, 1083), new(150, 1142), new(94, 1249),
        ],
        [
            new(-179, -310), new(-16, -220.5f), new(99, -116), new(170, 1), new(119, 125), new(-8, 207), new(-146, 292), new(-89, 431), new(28, 500),
            new(154, 606), new(103, 727), new(-32, 789), new(-140, 877), new(-108, 1000), new(17, 1088), new(118, 1172), new(86, 1267),
        ],
    ];

    /// <param name="stage">Its index, which may count through all episodes.</param>
    public static Vector2 GetStagePosition(int stage) =>
        GlobalDataManager.mapType < 1 ? Vector2.Zero : maps[GlobalDataManager.mapType - 1][stage % UIManager.instance.maxStageInEpisode];
}
