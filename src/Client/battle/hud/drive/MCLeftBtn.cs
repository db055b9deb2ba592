/*
 * Inherits its whole press behavior; MoveCtrlPanel counts it as -1.
 */
using FleetEngine;

namespace FleetClient;

public sealed class MCLeftBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran) : MCSideBtn(moveCtrlPanel, rootTran);
