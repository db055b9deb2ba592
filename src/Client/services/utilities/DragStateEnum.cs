namespace FleetClient;

public enum DragStateEnum
{
    /// <summary>One finger is down but hasn't moved far enough to drag.</summary>
    DragPrepare = 0,

    DragBegin = 1,

    Draging = 2,

    /// <summary>No drag is in progress.</summary>
    DragEnd = 3,
}
