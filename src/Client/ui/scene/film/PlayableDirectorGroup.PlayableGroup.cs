using FleetEngine;

namespace FleetClient;

public sealed partial class PlayableDirectorGroup
{
    /// <summary>One step of the sequence.</summary>
    public sealed class PlayableGroup
    {
        /// <summary>Its object shows while the step plays.</summary>
        public TimelineDirector? m_playableAsset { get; set; }

        /// <summary>Seconds; up to 0.1 takes the director's own. A step without any ends by call only.</summary>
        public float m_playDuration { get; set; }

        public int m_playCount { get; set; } = 1;

        /// <summary>A dialogue stops the step until it is over; 0 for none.</summary>
        public int m_dialogId { get; set; }

        /// <summary>Seconds that must have passed for the dialogue when the step begins.</summary>
        public float m_dialogTriggerTime { get; set; }

        public bool m_dialogPause { get; set; }
    }
}
