using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Keeps the login alive: when nothing was heard from the server for long, it is told that the player is still there.</summary>
public sealed class HeartBeat : Singleton<HeartBeat>
{
    public const float sessionCheckTimingInSec = 3300;

    Routine? corHeartBeat;

    /// <summary>Begins the wait anew; called after every reply.</summary>
    public void SendHeartBeat(float waitTime = sessionCheckTimingInSec)
    {
        corHeartBeat?.Stop();
        StartRoutine(ref corHeartBeat, reserveHeartBeat(waitTime));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        World.Input.FocusChanged += Resume;
    }

    protected override void OnDestroyed()
    {
        World.Input.FocusChanged -= Resume;
        base.OnDestroyed();
    }

    IEnumerator<Wait> reserveHeartBeat(float waitTime)
    {
        while (true)
        {
            yield return Wait.RealSeconds(waitTime);
            sendHeartBeat();
        }
    }

    static void sendHeartBeat()
    {
        if (GlobalDataManager.UserData.accessToken != "")
            NetworkManager.instance.sendPacket(new ToS_heartbeat());
    }

    /// <summary>The machine may have slept: the time since the last reply counts, not the frames. When the clock was set back meanwhile, all waits have to be told anew.</summary>
    void Resume(bool focused)
    {
        var last = NetworkManager.instance.lastSentTime;
        if (!focused || last == -1 || GlobalDataManager.UserData.accessToken == "")
            return;
        var passed = World.Time.UnixNow - last;
        if (passed is >= 0 and < (long)sessionCheckTimingInSec)
        {
            SendHeartBeat(sessionCheckTimingInSec - passed);
            return;
        }
        sendHeartBeat();
        SendHeartBeat();
    }
}
