using System.Globalization;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player in the league of the hideout.</summary>
public sealed class AzitRankItem : LeagueRow
{
    /// <summary>Places behind it are told as a share of the league.</summary>
    const int LastNumber = 100;

    static readonly Look own = new("azit_list_bg_02", Color.Parse("#FFC32C"), Color.Parse("#C93913"), Color.Parse("#8F4E05"));
    static readonly Look others = new("azit_list_bg_01", Color.Parse("#9CB0BB"), Color.Parse("#00407E"), Color.Parse("#31618E"));

    public ScaleTween m_likeNumTween;

    int m_like;

    /// <param name="isHasChar">The player has the character of this row.</param>
    /// <param name="maxPlayer">How many the league has.</param>
    public void Init(AzitRanking rank, bool isHasChar, bool isMyRank, int maxPlayer)
    {
        m_like = rank.like;
        Show(rank, Number(m_like), isHasChar, isMyRank ? own : others);
        if (rank.rank > LastNumber)
            this.rank.SetLiteral($"{Math.Ceiling(rank.rank * 100.0 / maxPlayer)}%");
    }

    /// <summary>Shows the likes without those that are still to come.</summary>
    public void SetPrevLikeNum(int minusLike) => score.SetLiteral(Number(m_like - minusLike));

    public void ShowAddLikeNum()
    {
        score.SetLiteral(Number(m_like));
        score.Fill = Color.Parse("#FFE45C");
        m_likeNumTween.Restart();
        StartRoutine(Rest());

        IEnumerator<Wait> Rest()
        {
            yield return Wait.Until(() => !m_likeNumTween.Enabled);
            score.Fill = Color.White;
            m_likeNumTween.Reset();
        }
    }

    static string Number(int likes) => likes.ToString("n0", CultureInfo.InvariantCulture);
}
