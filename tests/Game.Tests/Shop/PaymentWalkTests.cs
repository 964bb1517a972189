using Zuno.Protocol;
using Zuno.Server;

namespace Zuno.Game.Tests;

/// <summary>Three people pay on one device, on a bad line, with a clock that jumps and a program that ends at any moment.</summary>
public sealed class PaymentWalkTests() : PlayedTests(PlayedGame.InLobby())
{
    const int People = 3, Steps = 25;

    static readonly string[] products = ["RUBY_01", "RUBY_02", "RUBY_DIS30_00"];

    static readonly Fault[] faults = [Fault.None, Fault.Lost, Fault.ReplyLost, Fault.Trouble, Fault.Late];

    readonly List<string> story = [];
    Random random = new();
    PaymentLedger ledger = null!;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(6)]
    [InlineData(9)]
    [InlineData(21)]
    [InlineData(49)]
    public void EverybodyGetsWhatWasPaidForOnce(int seed)
    {
        random = new(seed);
        ledger = new();
        string[] keys = [User.mid, .. Enumerable.Range(1, People - 1).Select(_ => Invite())];
        for (var step = 0; step < Steps; step++)
            DoSomething(keys);

        foreach (var key in keys)
        {
            game.LogIn(key);
            Enter();
            game.EnterLobby();
            var owed = ledger.PaidBy(User.userID).Sum(static paid => MasterData.instance.GetSellDataByCode(paid.ProductId)!.chargecount);
            Assert.True(owed == User.userChargedRuby, $"{User.userID} has paid for {owed} rubies and got {User.userChargedRuby}:\n{string.Join('\n', story)}");
        }
    }

    void DoSomething(string[] keys)
    {
        switch (random.Next(6))
        {
            case 0:
                game.LogIn(keys[random.Next(People)]);
                Tell("logs in");
                break;
            case 1:
                Tell("sees the clock jump");
                Host.LetPass(TimeSpan.FromMinutes(random.Next(-3000, 3000)));
                break;
            case 2:
                Tell("starts the program again");
                PopupManager.instance.closeAllPopup();
                Purchaser.instance.Object.Destroy();
                ledger = new(ledger);
                game.LogIn(User.mid);
                break;
            case 3:
                Tell("goes to the lobby");
                Enter();
                break;
            default:
                Buy(products[random.Next(products.Length)], faults[random.Next(faults.Length)]);
                break;
        }
    }

    /// <summary>Goes on whenever it suits, with or without having read what happened.</summary>
    void Buy(string code, Fault fault)
    {
        Tell($"buys {code}, {fault}");
        Purchaser.instance.InitializePurchasing();
        game.Server.Faults.Hits = static operation => operation.StartsWith("purchase", StringComparison.Ordinal);
        game.Server.Faults.Set(fault, random.NextDouble() * 2);
        Purchaser.instance.BuyProduct(code, random.Next(2) == 0 ? null : static _ => { });
        Host.Advance(1);
        Press("BTN_Buy");
        for (var read = random.Next(8); read > 0; read--)
        {
            Read();
            Host.Advance(random.Next(2));
        }
        game.Server.Faults.Reset();
    }

    void Enter()
    {
        SceneManager.instance.ChangeScene("Episode");
        Host.Step(2);
        Host.Until(() =>
        {
            Read();
            return PopupManager.instance.loading == null && !Purchaser.instance.b_Purchasing;
        }, seconds: 60);
    }

    void Read()
    {
        if (Message.IsOpen)
            Press("BTN_OK");
    }

    /// <summary>If it shows.</summary>
    void Press(string button)
    {
        if (Host.Pressable().FirstOrDefault(area => area.Object.Name == button) is { } found)
            Host.Press(found.Object);
    }

    /// <returns>The key of a new player who knows the game.</returns>
    string Invite()
    {
        game.LogIn("");
        NetworkManager.instance.sendPacket(new ToS_prologend { charCode = "C_QY01_001" });
        var skipping = Host.World.Routines.Start(GuestTrial.SkipFirstHour());
        Host.Until(() => !skipping.Running);
        return User.mid;
    }

    void Tell(string what) => story.Add($"{User.userID} {what}");
}
