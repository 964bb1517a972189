using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Opens any stage in any mode, without the way through lobby and start screen: for developers, pictures and tests.</summary>
public sealed class StageTrial
{
    const int ItemAmount = 3;

    /// <summary>A skill of chance is likelier after each play in which it failed: after so many it is certain.</summary>
    const int SurelyFires = 1000;

    /// <summary>Opens the play on the local server: user, mode, stage file, record. Without it nobody is logged in, and the end can't be told.</summary>
    public Action<int, string, string, int>? OpenPlay { get; set; }

    /// <summary>What the content host offers; the stage file comes from there.</summary>
    public string ContentFolder { get; set; } = "";

    /// <param name="episode">The name of the stage file, or the path of a text with drawn stages.</param>
    /// <param name="record">The stage in it, from 1.</param>
    /// <param name="mode">"Normal", "Season", "CheerUp", "TeamBattle" …, as the server names them.</param>
    /// <param name="boosters">Codes such as "BS_SWAP", and of items for the play, such as "IT_MINIHAM". A number is a lesson that friends give in it, "C_QZ01_001" who plays along.</param>
    public IEnumerator<Wait> Enter(string episode, int record, string mode = "Normal", IReadOnlyCollection<string>? boosters = null)
    {
        if (OpenPlay != null && NetworkManager.instance.hmac == null)
            yield return Wait.Run(GuestTrial.LogIn());
        if (OpenPlay != null)
            yield return Wait.Run(GuestTrial.LoadContent());
        else if (!MasterData.instance.isLoaded)
            PlainTables.Load(ContentFolder);
        if (episode.EndsWith(".txt", StringComparison.Ordinal))
            episode = StoreDrawn(episode);
        else
            Store(episode, File.ReadAllBytes(Path.Combine(ContentFolder, episode + ".ep")));
        Begin(mode);
        if (OpenPlay != null)
        {
            OpenPlay(GlobalDataManager.UserData.userID, mode, episode, record);
            yield return Wait.Run(ReadPlayer());
        }

        GlobalDataManager.episodeFilename = episode;
        GlobalDataManager.mapIndex = record;
        Choose(boosters ?? []);
        SceneManager.instance.ChangeScene("Ingame");
        yield return Wait.Until(static () => !SceneManager.instance.b_SceneLoading);
    }

    /// <summary>Asks who plays, and what the player has: what the play brings counts from there.</summary>
    static IEnumerator<Wait> ReadPlayer()
    {
        var user = GlobalDataManager.UserData;
        yield return Wait.Over(done => NetworkManager.instance.sendPacket<ToC_stageinfo>(new ToS_stageinfo { episode = 1, stage = 1 }, reply =>
        {
            (user.userCharCode, user.playChaData) = (reply.curCharCode, reply.myBuddy ?? user.playChaData);
            done();
        }, done));
        PlayState.Now.beforeGameStartMyCoin = user.userCoin;
    }

    static string StoreDrawn(string path)
    {
        const string name = "Episode1";
        Store(name, StageText.Read(File.ReadAllText(path)).WriteToByteArray());
        return name;
    }

    static void Store(string episode, byte[] file)
    {
        Directory.CreateDirectory(StoredFiles.Folder);
        File.WriteAllBytes(StoredFiles.PathOf(episode + ".ep"), file);
    }

    /// <summary>Battles and cheer-up stages run against the clock.</summary>
    static void Begin(string mode)
    {
        // Keeps the stage from finding its type in its own record.
        UIManager.instance.b_TitleLogin = true;
        var eventType = mode is "Normal" or "TeamBattle" ? INGAME_EVENT_TYPE.NONE : Enum.Parse<INGAME_EVENT_TYPE>(mode, ignoreCase: true);
        PlayState.Begin(eventType).stageType = mode switch
        {
            "TeamBattle" => STAGETYPE.TEAMBATTLE,
            "CheerUp" => STAGETYPE.CHEERUP,
            _ => STAGETYPE.NORMAL,
        };
        CheerUpState.Now.m_cheerUpEventCode = MasterData.instance.cheerUpEventData[0].eventcode;
    }

    static void Choose(IReadOnlyCollection<string> boosters)
    {
        PlayState.Now.list_Item = [.. boosters.Where(static code => code.StartsWith("IT_", StringComparison.Ordinal))
            .Select(static code => new ItemInfoPopup { itemCode = code, itemAmount = ItemAmount, useFlag = 1 })];
        ItemStock.Tell(PlayState.Now.list_Item);
        TutorialManager.type2Tutorials = [.. boosters.Where(static code => int.TryParse(code, out _)).Select(int.Parse)];
        ChosenBoosters.Set(boosters);
        if (boosters.FirstOrDefault(static code => code.StartsWith("C_", StringComparison.Ordinal)) is { } friend)
            PlayWith(friend);
    }

    /// <summary>Lets one character play along, whose skill fires whenever it can.</summary>
    static void PlayWith(string character)
    {
        var row = MasterData.instance.GetCharInfoData(character) ?? throw new ArgumentException($"there is no character '{character}'");
        var user = GlobalDataManager.UserData;
        (user.userCharCode, user.playChaData) = (character, new() { charCode = character, tierNo = row.tier, level = 1 });
        PlayState.Now.skillFailCount = SurelyFires;
    }
}
