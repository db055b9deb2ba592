using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Steers a ship by setting its target point ahead of it or to its side on every frame.</summary>
public sealed class MoveCtrlPanel
{
    /// <summary>Distance of the target point ahead of the ship.</summary>
    private const float forwardParam = 3000f;

    // Sideways distance of the target point: growth per second and maximum. It is never reset, so later turns are sharper.
    private const float turnGrowth = 500f;
    private const float turnGrowthInDrive = 10f;
    private const float turnParamMax = 10_000f;

    /// <summary>Speed when moving backwards, as a fraction of the maximum speed.</summary>
    private const float backSpeed = 0.05f;

    private readonly BaseMCBtn up;
    private readonly BaseMCBtn down;
    private readonly BaseMCBtn left;
    private readonly BaseMCBtn right;
    private float curTurnParam;

    public MoveCtrlPanel(Transform? rootTran)
    {
        up = new MCUpBtn(this, rootTran?.Find("BtnUp"));
        down = new MCDownBtn(this, rootTran?.Find("BtnDown"));
        left = new MCLeftBtn(this, rootTran?.Find("BtnLeft"));
        right = new MCRightBtn(this, rootTran?.Find("BtnRight"));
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

    public bool IsDrivingForward => up.IsPress;

    public float CurTurnParam
    {
        get => curTurnParam;
        set => curTurnParam = MathF.Min(value, turnParamMax);
    }

    public void Update()
    {
        CurOwnerSP ??= SPOperDrivePanel.FindShip();
        up.Update(Fingers.All);
        down.Update(Fingers.All);
        left.Update(Fingers.All);
        right.Update(Fingers.All);
        if (CurOwnerSP is { } ship)
        {
            MoveUpdate(ship);
        }
    }

    public void Destroy()
    {
        up.Destroy();
        down.Destroy();
        left.Destroy();
        right.Destroy();
        CurOwnerSP = null;
    }

    /// <summary>Direction in which the player steers: -1 for left, 1 for right, 0 for neither or both.</summary>
    private int Side => (right.IsPress ? 1 : 0) - (left.IsPress ? 1 : 0);

    private void MoveUpdate(Spaceship ship)
    {
        if (up.IsPress)
        {
            Steer(ship, forwardParam, Side);
        }
        else if (down.IsPress)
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

    private void Steer(Spaceship ship, float ahead, int side)
    {
        if (side != 0)
        {
            CurTurnParam += turnGrowth * Clock.Delta * (ahead > 0f ? turnGrowthInDrive : 1f);
        }

        var aside = Vector3.Transform(Vector3.UnitX, ship.Rotation) * side * curTurnParam;
        ship.ClearPathPoints();
        ship.AddPathPoint(PathPointTypeEnum.Normal, ship.Position + ship.Forward * ahead + aside);
    }

    /// <summary>
    /// Moves the ship backwards. Steering is inverted, so that the stern turns to the side that the player chose.
    /// </summary>
    private void MoveBack(Spaceship ship)
    {
        ship.ClearPathPoints();
        var speed = ship.GetAttribute(AttributeTypeEnum.SP_MaxMoveSpeed) * backSpeed;
        ship.SetPosOriginal(ship.Position - ship.Forward * speed * BattleTimeManager.Instance.m_deltaTime);
        if (Side != 0)
        {
            Steer(ship, 0f, -Side);
        }
    }
}
