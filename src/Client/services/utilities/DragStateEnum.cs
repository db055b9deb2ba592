namespace FleetClient;

public enum DragStateEnum
{
    /// <summary>A finger is down and has not moved far enough.</summary>
    DragPrepare = 0,

    DragBegin = 1,

    Draging = 2,

    /// <summary>Nothing is dragged.</summary>
    DragEnd = 3,
}
