using FleetEngine;

namespace FleetClient;

public sealed partial class PlayableDirectorGroup
{
    /// <summary>Step of the sequence: one timeline with its duration and number of repetitions.</summary>
    [Scripted]
    public sealed class PlayableGroup
    {
        /// <summary>Timeline director to play. Its object is active only during this step.</summary>
        public TimelineDirector? m_playableAsset { get; set; }

        /// <summary>
        /// Duration in seconds. Values from 0 to 0.1 use the director's duration. With a negative value, the step ends
        /// only through <see cref="PlayFinish"/>.
        /// </summary>
        public float m_playDuration { get; set; }

        public int m_playCount { get; set; } = 1;

        /// <summary>Id of a dialogue that pauses the step; 0 for none.</summary>
        public int m_dialogId { get; set; }

        /// <summary>
        /// Seconds that must have passed in the step. Checked only in its first frame, so larger values prevent the dialogue.
        /// </summary>
        public float m_dialogTriggerTime { get; set; }

        public bool m_dialogPause { get; set; }
    }
}
