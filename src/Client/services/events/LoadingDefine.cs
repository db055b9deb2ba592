namespace FleetClient;

/// <summary>What to ask of the loading screen, with <see cref="UIEvents.OpenLoading"/>.</summary>
public static class LoadingDefine
{
    /// <summary>How the shown progress moves on.</summary>
    public enum ELoadingUpdate
    {
        /// <summary>Only by events.</summary>
        None = 0,

        /// <summary>With the scene that loads, and by events.</summary>
        SceneLoading = 1,

        /// <summary>Only by events.</summary>
        EventCustom = 2,
    }

    public enum ELoadingStyle
    {
        Normal = 0,

        /// <summary>Without a picture behind it.</summary>
        Alpha = 1,
    }

    public sealed class LoadingArgs
    {
        public ELoadingUpdate update { get; set; }

        public ELoadingStyle style { get; set; }

        /// <summary>Rows of the loading table, one of which is picked by chance; none asks for the usual look.</summary>
        public int[]? loadingIds { get; set; }
    }
}
