namespace FleetClient;

/// <summary>Options of the loading screen, passed with <see cref="UIEvents.OpenLoading"/>.</summary>
public static class LoadingDefine
{
    /// <summary>Source of the displayed progress.</summary>
    public enum ELoadingUpdate
    {
        /// <summary>Default value. Has the same effect as <see cref="EventCustom"/>.</summary>
        None = 0,

        /// <summary>Follows the scene that is being loaded. Progress events can still raise the value.</summary>
        SceneLoading = 1,

        /// <summary>Shows only the values of progress events, such as <see cref="UIEvents.UpdateLoading"/>.</summary>
        EventCustom = 2,
    }

    public enum ELoadingStyle
    {
        Normal = 0,

        /// <summary>Transparent: without a background image.</summary>
        Alpha = 1,
    }

    public sealed class LoadingArgs
    {
        public ELoadingUpdate update { get; set; }

        public ELoadingStyle style { get; set; }

        /// <summary>
        /// Ids of rows in the loading table, which describe the appearance. One is chosen at random. Null uses the default
        /// appearance.
        /// </summary>
        public int[]? loadingIds { get; set; }
    }
}
