namespace CustomText;

/// <summary>Type of a link in a text: the first parameter in its braces.</summary>
public enum LinkType
{
    None = 0,
    FriendGift = 1,
    LegionGift = 2,
    LegionAccurateRecruit = 3,
    LegionOpenRecruit = 4,
    Replay = 5,
}
