using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>How friends get on with the game, and their hearts. All of it follows from the clock.</summary>
static class FriendPlays
{
    /// <summary>Lies above the ids of all players.</summary>
    const int FirstUserId = 1_000_000_000;
    const int MostStagesADay = 3;
    const int HeartSeconds = 6 * 3600, RequestSeconds = 12 * 3600;
    const int QuickestAnswer = 5 * 60, SlowestAnswer = 30 * 60;
    const int DaysBetweenRequests = 2;

    /// <summary>How far friends are from the player at first. A third is ahead, and all are at different stages.
    /// Who would be so far behind a beginner is ahead as well.</summary>
    static readonly int[] distances = [-8, 2, -3, -1, 11, -5, 0, 4, -6, -10, 7, -9];

    static int FirstStage(int own, int distance) => own + distance < 1 ? own - distance : own + distance;

    /// <summary>Empty for anybody else's id.</summary>
    public static string SocialIdOf(int userId) => userId >= FirstUserId ? Acquaintances.IdOf(userId - FirstUserId) : "";

    extension(Player player)
    {
        Friends Friends => player.Get<Friends>();

        /// <summary>Takes over whom the player's account knows. Those known before go on as they were.</summary>
        public void Know(IEnumerable<int> people)
        {
            var today = Calendar.Day(player.Now);
            player.Friends.Playing = [.. people.Distinct().Select(number => player.Friends.Playing.Find(friend => friend.Number == number) ?? new Friend
            {
                Number = number,
                FirstStage = FirstStage(player.Progress.Highest, distances[number % distances.Length]),
                FirstDay = today,
            })];
        }

        public Friend Friend(int userId) =>
            player.Friends.Playing.Find(friend => friend.Number == userId - FirstUserId) ?? throw new Refusal(Refusal.General, $"{userId} is no friend");

        public RankFriendData Row(Friend friend)
        {
            var stage = player.StageOf(friend);
            var heart = friend.Heart.Left(player.Now);
            var characters = player.Tables.charInfoData;
            return new()
            {
                userId = FirstUserId + friend.Number,
                userType = player.Account.UserType,
                snsId = Acquaintances.IdOf(friend.Number),
                userName = People.Name(friend.Number),
                charCode = characters.Keys.ElementAt(friend.Number % characters.Count),
                maxStage = stage,
                star = (stage - 1) * (18 + friend.Number % 11) / 10,
                firstClearTime = Calendar.Midnight(friend.FirstDay) - friend.Number % 86_400,
                heartFlag = heart > 0 ? 2 : 1,
                cooltime = heart,
                reqCooltime = friend.Request.Left(player.Now),
            };
        }

        public void SendHeart(Friend friend)
        {
            Refusal.Unless(friend.Heart.IsOver(player.Now), "a heart was sent lately");
            friend.Heart.Start(player.Now, HeartSeconds);
            player.Did(Deed.Heart);
        }

        public void AskForHeart(Friend friend)
        {
            Refusal.Unless(friend.Request.IsOver(player.Now), "a heart was asked for lately");
            friend.Request.Start(player.Now, RequestSeconds);
            friend.HeartDue = player.Now + player.Realm.Random.Next(QuickestAnswer, SlowestAnswer);
        }

        /// <summary>Puts into the mailbox what friends have sent by now: hearts that were asked for, and every other day a request.</summary>
        public void ReceiveFromFriends()
        {
            foreach (var friend in player.Friends.Playing.Where(friend => friend.HeartDue != 0 && !(friend.HeartDue - player.Now is > 0 and <= SlowestAnswer)))
            {
                friend.HeartDue = 0;
                player.SendFrom(friend, MAIL_TYPE.MT_GIFT_HEART, ATTACH_TYPE.AT_HEART);
            }
            var today = Calendar.Day(player.Now);
            if (player.Friends.Playing.Count == 0 || Math.Abs(today - player.Friends.AskedOn) < DaysBetweenRequests)
                return;
            player.Friends.AskedOn = today;
            player.SendFrom(player.Friends.Playing[today % player.Friends.Playing.Count], MAIL_TYPE.MT_REQ_HEART, ATTACH_TYPE.AT_NONE);
        }

        int StageOf(Friend friend)
        {
            var stage = friend.FirstStage;
            for (var day = friend.FirstDay; day < Calendar.Day(player.Now); day++)
                stage += (friend.Number + day * 7) % (MostStagesADay + 1);
            return Math.Min(stage, player.Settings.Value("stage_max"));
        }

        void SendFrom(Friend friend, MAIL_TYPE kind, ATTACH_TYPE attached) => player.Send(new Mail
        {
            Type = (int)kind,
            AttachType = (int)attached,
            Code = attached == ATTACH_TYPE.AT_HEART ? "HEART" : "",
            Count = 1,
            MessageKey = kind.ToString(),
            Message = People.Name(friend.Number),
            SenderId = FirstUserId + friend.Number,
            SenderName = People.Name(friend.Number),
        });
    }
}
