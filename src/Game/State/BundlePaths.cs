namespace Zuno.Game;

/// <summary>Where a picture or template lies: its bundle, its built-in path, and its name. All empty when there is none.</summary>
public readonly record struct BundlePath(string Bundle, string Local, string Asset)
{
    public static BundlePath None => new("", "", "");
}

/// <summary>Finds the bundles of rooms and events.</summary>
public static class BundlePaths
{
    // A decoration's code begins with its group and holds its place in it: "deco_hom_01_05_lilac".
    const int GroupLength = 8;
    const int NumberStart = 12;
    const int NumberLength = 2;

    extension(UIManager lobby)
    {
        /// <param name="texture">The folder's own asset; a template lies one folder deeper.</param>
        public BundlePath GetRoomBundlePath(bool texture, string decoCode)
        {
            if (decoCode.Length < NumberStart + NumberLength)
                return BundlePath.None;
            var group = decoCode[..GroupLength].ToLowerInvariant();
            var asset = $"{group}_{decoCode.Substring(NumberStart, NumberLength)}";
            return new($"room/{asset}", texture ? $"Prefabs/Room/{group}/{asset}" : $"Prefabs/Room/{group}/{asset}/{asset}", asset);
        }

        public BundlePath GetRoomEffectBundlePath(string decoGroup)
        {
            var group = decoGroup.ToLowerInvariant();
            return new($"room/{group}", $"Prefabs/Room/{group}/{group}_eff/{group}_eff", $"{group}_eff");
        }

        public BundlePath GetZnPassBundlePath(string atlasName)
        {
            var asset = atlasName.ToLowerInvariant();
            return new($"znpass/{asset}", $"Prefabs/ZNPass/{asset}/{asset}", asset);
        }

        public BundlePath GetWaveBundlePath(string eventCode) =>
            MasterData.instance.GetWaveEventData(eventCode).TryGetValue("WE_ATLAS", out var atlas)
                ? new($"wave/{atlas.we_value}popup", $"Prefabs/Wave/{atlas.we_value}popup/{atlas.we_value}popup", $"{atlas.we_value}popup")
                : BundlePath.None;

        public BundlePath GetWave2BundlePath(string eventCode, bool texture) =>
            MasterData.instance.GetWave2EventData(eventCode).TryGetValue("WE2_ATLAS", out var atlas)
                ? Event("wave2", "Wave2", atlas.we2_value, texture)
                : BundlePath.None;

        public BundlePath GetWaveDecoBundlePath(string eventCode, bool texture) =>
            MasterData.instance.GetWaveDecoEventData(eventCode).TryGetValue("WED_ATLAS", out var atlas)
                ? Event("wavedeco", "WaveDeco", atlas.wed_value, texture)
                : BundlePath.None;
    }

    static BundlePath Event(string bundleFolder, string localFolder, string asset, bool texture) =>
        new($"{bundleFolder}/{asset}", texture ? $"Prefabs/{localFolder}/{asset}" : $"Prefabs/{localFolder}/{asset}/{asset}", asset);
}
