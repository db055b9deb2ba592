namespace CustomText;

/// <summary>What a link in a text leads to: the first of the parameters in its braces.</summary>
public enum LinkType
{
    None = 0,
    FriendGift = 1,
    LegionGift = 2,
    LegionAccurateRecruit = 3,
    LegionOpenRecruit = 4,
    Replay = 5,
}
