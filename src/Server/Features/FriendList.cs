using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The friends of a social account: their ranking, hearts and invitations.</summary>
static class FriendList
{
    const int InvitationsADay = 5;
    const int DaysUntilNextInvitation = 30;

    /// <summary>Friends who were invited have the game by the next day.</summary>
    const int JoinSeconds = 86_400;

    public static ToC_friendlist friendlist(Player player, ToS_friendlist request)
    {
        var friends = request.friends ?? [];
        var playing = friends.FindAll(friend => friend.snsId == player.Account.SnsId || IsPlaying(player, friend.snsId));
        player.Know(playing.Select(static friend => Acquaintances.NumberOf(friend.snsId)).OfType<int>());
        return new() { friends = playing };
    }

    public static ToC_friendranking friendranking(Player player, ToS_friendranking request)
    {
        player.ReceiveFromFriends();
        var me = Own(player);
        return new() { me = me, friends = [me, .. player.Get<Friends>().Playing.Select(player.Row)] };
    }

    public static ToC_sendingheart sendingheart(Player player, ToS_sendingheart request)
    {
        var friend = player.Friend(request.friendId);
        player.SendHeart(friend);
        return new() { friend = player.Row(friend) };
    }

    public static ToC_requestingheart requestingheart(Player player, ToS_requestingheart request)
    {
        var friend = player.Friend(request.friendId);
        player.AskForHeart(friend);
        return new() { friend = player.Row(friend) };
    }

    public static ToC_invitedfriends invitedfriends(Player player, ToS_invitedfriends request) => new()
    {
        invitation = Left(player),
        friends = [.. player.Get<Friends>().Invited.Where(invited => !invited.Value.IsOver(player.Now)).Select(invited => Cooling(player, invited.Key))],
    };

    public static ToC_friendinviting friendinviting(Player player, ToS_friendinviting request)
    {
        var state = player.Get<Friends>();
        Refusal.Unless(Acquaintances.NumberOf(request.snsId) != null && !IsPlaying(player, request.snsId), "nobody to invite");
        Refusal.Unless(!state.Invited.TryGetValue(request.snsId, out var last) || last.IsOver(player.Now), "invited lately");
        var today = player.Today<Invitations>();
        if (today.Sent >= InvitationsADay)
            return new() { invitation = Left(player) };

        today.Sent++;
        state.Invited[request.snsId] = new() { Since = player.Now, Seconds = DaysUntilNextInvitation * 86_400 };
        return new() { invitation = Left(player), friend = Cooling(player, request.snsId), rewardFlag = Reward(player, state.Invited.Count) ? 1 : 0 };
    }

    static bool IsPlaying(Player player, string id) => Acquaintances.NumberOf(id) is { } number
        && (Acquaintances.Plays(number) || player.Get<Friends>().Invited.TryGetValue(id, out var invited) && invited.Passed(player.Now) >= JoinSeconds);

    static RankFriendData Own(Player player)
    {
        var (account, progress) = (player.Account, player.Progress);
        return new()
        {
            userId = player.Id,
            userType = account.UserType,
            snsId = account.SnsId,
            userName = account.Name == "" ? account.GameId : account.Name,
            charCode = player.Characters.Playing,
            maxStage = progress.Highest,
            star = progress.Stages.Values.Sum(static stage => stage.Stars),
            firstClearTime = progress.Stages.GetValueOrDefault(progress.Highest - 1)?.FirstClear ?? account.CreatedAt,
        };
    }

    static InviteRewardData Left(Player player) => new()
    {
        maxCount = InvitationsADay,
        rmnCount = InvitationsADay - player.Today<Invitations>().Sent,
        rmnTime = player.DayLeft,
    };

    static InviteCoolTimeData Cooling(Player player, string id) => new()
    {
        userType = player.Account.UserType, snsId = id, cooltime = player.Get<Friends>().Invited[id].Left(player.Now),
    };

    /// <summary>Mails what an invitation brings, and what reaching a number of them does.</summary>
    static bool Reward(Player player, int invited)
    {
        var earned = player.Tables.promotionData.Values
            .Where(promotion => promotion.promotion_condition == "INVITE" && (promotion.conditionvalue1 == 1 || promotion.conditionvalue1 == invited)).ToList();
        foreach (var promotion in earned)
            player.Send(Enum.Parse<MAIL_TYPE>(promotion.stringkeygiftbox), promotion.producttype1, promotion.productcode1, promotion.chargecount1);
        return earned.Count > 0;
    }
}
