/*
 * Defines the cluster states stored in LoginServerInfo.status, where an unset one reads as CLOSED.
 */
namespace FleetClient;

[Scripted]
public enum LoginServerStatusEnum
{
    CLOSED = 0,
    RUNNING = 1,
    DEVELOP = 2,
}
