namespace Zuno.Tables;

/// <summary>A text in all five languages.</summary>
public sealed class StringData
{
    public string StringKey;
    public string KR;
    public string EN;
    public string JP;
    public string TW;
    public string ES;
}

/// <summary>A speech step of the guided tutorial.</summary>
public sealed class TutorialData
{
    public int tutornumber;
    public string tutorcode;
    public string windowtype;
    public string appeartype;
    public string hilightobject;
    public string rewardtype;
    public string rewardcode;
    public int rewardcount;
}
