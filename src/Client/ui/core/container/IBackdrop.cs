namespace FleetClient;

/// <summary>Image of the screen behind a panel.</summary>
public interface IBackdrop
{
    bool Enabled { get; set; }

    /// <summary>Captures the screen in this frame and shows it from then on.</summary>
    void Capture();
}
