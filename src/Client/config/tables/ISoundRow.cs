namespace Orv.Config;

/// <summary>Playback settings that the tables of sounds and of voices have in common.</summary>
public interface ISoundRow
{
    /// <summary>Name of the audio file. Nothing is played if it is null.</summary>
    string? audioRN { get; }

    /// <summary>1 if the sound must not play more than once at the same time.</summary>
    int isOnlyPlayOne { get; }

    /// <summary>1 if the sound waits for queued sounds before it.</summary>
    int isQueue { get; }

    /// <summary>1 if the sound clears the queue first.</summary>
    int isClearQueue { get; }
}
