namespace Orv.Config;

/// <summary>A row that says how something is played.</summary>
public interface ISoundRow
{
    /// <summary>The clip's name; without one nothing plays.</summary>
    string? audioRN { get; }

    /// <summary>1 when it never plays twice at a time.</summary>
    int isOnlyPlayOne { get; }

    /// <summary>1 when it waits for the sounds before it.</summary>
    int isQueue { get; }

    /// <summary>1 when it empties the queue first.</summary>
    int isClearQueue { get; }
}
