/*
 * Inherits its whole press behavior; MoveCtrlPanel counts it as 1.
 */
using FleetEngine;

namespace FleetClient;

public sealed class MCRightBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran) : MCSideBtn(moveCtrlPanel, rootTran);
