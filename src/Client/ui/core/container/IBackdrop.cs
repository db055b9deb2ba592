namespace FleetClient;

/// <summary>What a panel's mask shows of the screen behind it.</summary>
public interface IBackdrop
{
    bool Enabled { get; set; }

    /// <summary>Takes the screen as it is drawn in this frame and shows it from then on.</summary>
    void Capture();
}
