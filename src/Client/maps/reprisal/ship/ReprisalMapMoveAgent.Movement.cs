using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Movement between galaxies: the ship flies to a neighbour and jumps to any other galaxy. Also runs while the ship has no
// object.
public sealed partial class ReprisalMapMoveAgent
{
    private const float ROTATE_SPEED = 2.5f;
    private const float MOVE_TIME = 1.5f;
    private const float JUMP_MOVE_TIME = 0.5f;
    private const float JUMP_DISTANCE = 280f;
    private const float JUMP_SHOW_VFX_TIME = 1f;
    private const float JumpEffectSize = 4f;

    private bool isMoving;
    private float moveSpeed = 10f;
    private Vector3 currentPosition;
    private Vector3 targetPosition;
    private Quaternion currentRotation;

    /// <summary>
    /// True during a jump: the ship flies off, an effect is shown, and the ship flies in at the destination.
    /// </summary>
    private bool isJumping;

    /// <summary>Phase of a jump: 0 while the ship flies off, 1 during the effect, 2 while it arrives.</summary>
    private int jumpStep;

    /// <summary>Seconds since the jump effect started.</summary>
    private float jumpEffectSeconds;
    private Vector3 jumpTargetPosition;
    private Vector3 jumpEntryPosition;
    private SceneObject? jumpVFX;

    /// <summary>
    /// Moves the ship to a galaxy and opens that galaxy on arrival, or at once if the ship is already there.
    /// </summary>
    public void MoveShipToGalaxy(int galaxyId)
    {
        if (!Model.TryGetGalaxyLocationDataById(galaxyId, out var location))
        {
            return;
        }

        if (isShipCreationPending)
        {
            CreateShip(); // now, because creating it on the next frame would cancel the movement
        }

        if (curLocationData.m_galaxyId == 0)
        {
            curLocationData = location; // the ship has no start position yet
        }

        if (location == curLocationData && !isMoving)
        {
            targetLocationData = location;
            OnMoveEndCallback();
        }
        else if (location != targetLocationData)
        {
            StartFlight(location);
        }
    }

    private void StartFlight(ReprisalMapGalaxyLocationData location)
    {
        (isMoving, targetLocationData, targetPosition) = (true, location, GetGalaxyLeftPosition(location));
        isJumping = location != curLocationData // no jump if it only turns back to where it started
            && !Model.IsGalaxyNeighbour(curLocationData.m_galaxyId, location.m_galaxyId);
        HideJumpVFX();
        if (isJumping)
        {
            Camera.SetFocusPos(currentPosition, isFollowMoveDFleet: false);
            var direction = Maths.Normalize(targetPosition - currentPosition);
            (jumpStep, jumpTargetPosition) = (0, targetPosition);
            jumpEntryPosition = jumpTargetPosition - direction * JUMP_DISTANCE;
            targetPosition = currentPosition + direction * JUMP_DISTANCE;
            mapShip?.UpdatePosition(currentPosition);
            if (direction != default)
            {
                mapShip?.UpdateRotation(Maths.LookRotation(direction));
            }
        }

        moveSpeed = Vector3.Distance(currentPosition, targetPosition) / (isJumping ? JUMP_MOVE_TIME : MOVE_TIME);
    }

    private void TickMove()
    {
        if (!isMoving)
        {
            return;
        }

        if (Vector3.DistanceSquared(currentPosition, targetPosition) > 1f)
        {
            currentPosition = Maths.MoveTowards(currentPosition, targetPosition, Clock.Delta * moveSpeed);
        }
        else if (isJumping)
        {
            TickJump();
            return;
        }
        else
        {
            (isMoving, currentPosition) = (false, targetPosition);
            OnMoveEndCallback();
        }

        mapShip?.UpdatePosition(currentPosition);
        var direction = Maths.Normalize(targetPosition - currentPosition);
        if (direction != default)
        {
            currentRotation = Maths.Nlerp(currentRotation, Maths.LookRotation(direction), Clock.Delta * ROTATE_SPEED);
            mapShip?.UpdateRotation(currentRotation);
        }

        Camera.SetFocusPos(currentPosition, isFollowMoveDFleet: false);
    }

    private void TickJump()
    {
        switch (jumpStep)
        {
            case 0:
                ShowJumpVFX();
                (jumpStep, jumpEffectSeconds) = (1, 0f);
                break;
            case 1:
                jumpEffectSeconds += Clock.Delta;
                if (jumpEffectSeconds >= JUMP_SHOW_VFX_TIME)
                {
                    jumpStep = 2;
                    Camera.SetFocusPos(jumpTargetPosition, isFollowMoveDFleet: false);
                }

                break;
            default:
                (isJumping, currentPosition, targetPosition) = (false, jumpEntryPosition, jumpTargetPosition);
                HideJumpVFX();
                break;
        }
    }

    private void OnMoveEndCallback()
    {
        curLocationData = targetLocationData;
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ReprisalEntrance, [targetLocationData.m_galaxyId]);
    }

    private void ShowJumpVFX()
    {
        jumpVFX ??= CreateInstance("Effect_Map_Halo_0002_Pre", ResPathTypeEnum.Map);
        jumpVFX?.Transform.LocalScale = new Vector3(JumpEffectSize);
        jumpVFX?.Transform.LocalPosition = currentPosition;
        jumpVFX?.Active = true;
    }

    private void HideJumpVFX() => jumpVFX?.Active = false;
}
