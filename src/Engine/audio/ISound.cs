namespace FleetEngine;

/// <summary>What a clip plays: how long it is, and its samples for each voice.</summary>
internal interface ISound
{
    int Channels { get; }

    int Rate { get; }

    int Frames { get; }

    double Seconds => (double)Frames / Rate;

    /// <summary>The samples for one voice that begins with some frame.</summary>
    VoiceSamples Begin(int frame);
}
