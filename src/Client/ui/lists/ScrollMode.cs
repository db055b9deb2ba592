namespace FleetClient;

/// <summary>Start and direction of a <see cref="BaseScrollLoop"/>.</summary>
public enum ScrollMode
{
    TopToBottom = 0,
    BottomToTop = 1,
    LeftToRight = 2,
    RightToLeft = 3,
}
