namespace FleetClient;

/// <summary>Parameter names of bullet movements for designers, in the order of the data fields.</summary>
public static class SkillDefine
{
    public static readonly string[] DelayIgnitionParamNames =
        ["最小时间", "最大时间", "最小移动速度", "最大移动速度", "最小角度", "最大角度", "等待时间"];

    public static readonly string[] MoveTrackNromalParamNames = [];

    public static readonly string[] MoveTrackSnakeParamNames =
        ["最小蛇形延迟时间", "最大蛇形延迟时间", "蛇形持续时间", "最小蛇形半角系数", "最大蛇形半角系数", "蛇形角速度"];

    public static readonly string[] MoveTrackSweepLaserParamNames = ["扫射半角系数", "扫射角速度"];
}
