using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Steers a ship by setting its target point ahead of it or to its side on every frame.</summary>
public sealed class MoveCtrlPanel
{
    /// <summary>Distance of the target point ahead of the ship.</summary>
    private const float ForwardDistance = 3000f;

    // Sideways distance of the target point: growth per second and maximum. It is never reset, so later turns are sharper.
    private const float TurnGrowthPerSecond = 500f;
    private const float ForwardTurnFactor = 10f;
    private const float MaxTurnDistance = 10_000f;

    /// <summary>Speed when moving backwards, as a fraction of the maximum speed.</summary>
    private const float BackSpeedFraction = 0.05f;

    private readonly BaseMCBtn forwardButton;
    private readonly BaseMCBtn backButton;
    private readonly BaseMCBtn leftButton;
    private readonly BaseMCBtn rightButton;
    private float turnDistance;

    public MoveCtrlPanel(Transform? rootTran)
    {
        forwardButton = new MCUpBtn(this, rootTran?.Find("BtnUp"));
        backButton = new MCDownBtn(this, rootTran?.Find("BtnDown"));
        leftButton = new MCLeftBtn(this, rootTran?.Find("BtnLeft"));
        rightButton = new MCRightBtn(this, rootTran?.Find("BtnRight"));
    }

    /// <summary>The steered ship. It becomes the flagship.</summary>
    public Spaceship? CurOwnerSP
    {
        get;
        set
        {
            field = value;
            value?.IsFlagship = true;
        }
    }

    public bool IsDrivingForward => forwardButton.IsPress;

    public float CurTurnParam
    {
        get => turnDistance;
        set => turnDistance = MathF.Min(value, MaxTurnDistance);
    }

    public void Update()
    {
        CurOwnerSP ??= SPOperDrivePanel.FindShip();
        forwardButton.Update(Fingers.All);
        backButton.Update(Fingers.All);
        leftButton.Update(Fingers.All);
        rightButton.Update(Fingers.All);
        if (CurOwnerSP is { } ship)
        {
            MoveUpdate(ship);
        }
    }

    public void Destroy()
    {
        forwardButton.Destroy();
        backButton.Destroy();
        leftButton.Destroy();
        rightButton.Destroy();
        CurOwnerSP = null;
    }

    /// <summary>Direction in which the player steers: -1 for left, 1 for right, 0 for neither or both.</summary>
    private int Side => (rightButton.IsPress ? 1 : 0) - (leftButton.IsPress ? 1 : 0);

    private void MoveUpdate(Spaceship ship)
    {
        if (forwardButton.IsPress)
        {
            Steer(ship, ForwardDistance, Side);
        }
        else if (backButton.IsPress)
        {
            MoveBack(ship);
        }
        else if (Side != 0)
        {
            Steer(ship, 0f, Side);
        }
        else
        {
            ship.ClearPathPoints();
        }
    }

    private void Steer(Spaceship ship, float forwardDistance, int side)
    {
        if (side != 0)
        {
            CurTurnParam += TurnGrowthPerSecond * Clock.Delta * (forwardDistance > 0f ? ForwardTurnFactor : 1f);
        }

        var sideOffset = Vector3.Transform(Vector3.UnitX, ship.Rotation) * side * turnDistance;
        ship.ClearPathPoints();
        ship.AddPathPoint(PathPointTypeEnum.Normal, ship.Position + ship.Forward * forwardDistance + sideOffset);
    }

    /// <summary>
    /// Moves the ship backwards. Steering is inverted, so that the stern turns to the side that the player chose.
    /// </summary>
    private void MoveBack(Spaceship ship)
    {
        ship.ClearPathPoints();
        var speed = ship.GetAttribute(AttributeTypeEnum.SP_MaxMoveSpeed) * BackSpeedFraction;
        ship.SetPosOriginal(ship.Position - ship.Forward * speed * BattleTimeManager.Instance.m_deltaTime);
        if (Side != 0)
        {
            Steer(ship, 0f, -Side);
        }
    }
}
