namespace FleetEngine;

/// <summary>Sound data of a clip. A frame is one sample of every channel.</summary>
internal interface ISound
{
    int Channels { get; }

    int Rate { get; }

    int FrameCount { get; }

    double Seconds => (double)FrameCount / Rate;

    /// <summary>Returns the samples for a voice that starts at this frame.</summary>
    VoiceSamples CreateVoiceSamples(int frame);
}
