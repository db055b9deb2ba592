/*
 * Selects what UICheckHotupdate.OnStateChange displays; that method receives the value as an int.
 */
namespace FleetClient;

public enum EHotupdateState
{
    CheckHotUpdate = 0,
    InHotUpdate = 1,
    HotUpdateFinish = 2,
}
