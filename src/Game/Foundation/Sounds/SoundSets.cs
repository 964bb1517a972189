namespace Zuno.Game;

/// <summary>The sounds of each scene. Its starter loads them; those of the scene before are forgotten.</summary>
public static class SoundSets
{
    extension(SoundManager sounds)
    {
        public void importTitleScene()
        {
            sounds.clearSound();
            sounds.importSounds("ForTitleScene/sound/title/", "");
        }

        public void importingEpisodeSound() => sounds.ImportScene("Sound/Episode/");

        public void importIngameSound() => sounds.ImportScene("Sound/Ingame", "sound/ingame");

        public void importSeasonSound() => sounds.ImportScene("Sound/Season", "sound/season");

        public void importAzitSound() => sounds.ImportScene("Sound/Azit", "sound/azit");

        public void importCharacterSceneSound() => sounds.ImportScene("Sound/Character/", "sound/charsound");

        public void importChallengeSceneSound() => sounds.ImportScene("Sound/Challenge/");

        public void importCheerUpSceneSound() => sounds.ImportScene("Sound/CheerUp/", "sound/cheerup");

        public void importWave2Sound(string eventName)
        {
            sounds.ImportScene("Sound/Wave2", "sound/wave2");
            sounds.importSounds($"Sound/Wave2/{eventName}", $"sound/wave2/{eventName}");
        }

        /// <summary>Joins the sounds of the scene around it.</summary>
        public void importFizzoGunSound(string eventName) => sounds.importSounds($"Sound/FizzoGun/{eventName}", $"sound/fizzogun/{eventName}");

        /// <summary>Joins the sounds of the scene around it.</summary>
        public void importMiniGameSound(string eventName) => sounds.importSounds($"Sound/MiniGame/{eventName}", $"sound/minigame/{eventName}");

        void ImportScene(string path, string assetBundle = "")
        {
            sounds.clearSound();
            sounds.importCommonSound();
            sounds.importSounds(path, assetBundle);
        }
    }
}
