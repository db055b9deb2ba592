namespace FleetClient;

/// <summary>Which of several ships becomes the target.</summary>
public enum SelectTargetCondTypeEnum
{
    MinRemainStructHp = 0, MaxRemainStructHp = 1, MinDis = 2, MaxDis = 3, SpaceshipId = 4, Invisible = 5, MoveFirst = 6,
}
