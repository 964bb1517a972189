using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The start popup for a stage file that a developer tries out; no server hears of it.</summary>
static class TestMapStart
{
    extension(PopupGameStart popup)
    {
        /// <param name="testMapFileName">Without its ending.</param>
        /// <param name="testIdx">The stage in it, from 1.</param>
        public void InitTestMap(string testMapFileName, int testIdx, Action? openCallback = null, Action? closeCallback = null)
        {
            var isTimed = testMapFileName.Contains("CU", StringComparison.Ordinal);
            popup.InitEvent(isTimed ? INGAME_EVENT_TYPE.CHEERUP : INGAME_EVENT_TYPE.NONE, [], Caption.Plain($"{testMapFileName}_{testIdx}"), closeCallback);
            PlayState.Now.isTestMode = true;
            PlayState.Now.stageType = isTimed ? STAGETYPE.CHEERUP : STAGETYPE.NORMAL;
            if (popup.SetUIMapData(testMapFileName, testIdx) is { } level && EnumConverter.dataToMission(level.mission) == EN_CND.SUPERSCORE)
                PlayState.Now.ingameEventType = INGAME_EVENT_TYPE.ZNCHALLENGE;
            openCallback?.Invoke();
        }
    }
}
