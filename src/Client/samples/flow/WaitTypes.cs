/*
 * Results of waits, each with an error code; the one for the created unit also carries its
 * message, which may be null.
 */
namespace Orv.WaitType;

public struct Wait_UnitStop : IWaitType
{
    public int Error { get; set; }
}

public struct Wait_CreateMyUnit : IWaitType
{
    public int Error { get; set; }

    public M2C_CreateMyUnit? Message { get; set; }
}

public struct Wait_SceneChangeFinish : IWaitType
{
    public int Error { get; set; }
}
