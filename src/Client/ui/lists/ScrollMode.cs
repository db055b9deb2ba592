namespace FleetClient;

/// <summary>Where a <see cref="BaseScrollLoop"/> begins and which way it grows.</summary>
public enum ScrollMode
{
    TopToBottom = 0,
    BottomToTop = 1,
    LeftToRight = 2,
    RightToLeft = 3,
}
