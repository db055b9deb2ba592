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
    private Vector3 nowPosition;
    private Vector3 targetPosition;
    private Quaternion nowRotation;

    /// <summary>
    /// True during a jump: the ship flies off, an effect is shown, and the ship flies in at the destination.
    /// </summary>
    private bool isJumping;

    /// <summary>Phase of a jump: 0 while the ship flies off, 1 during the effect, 2 while it arrives.</summary>
    private int jumpStep;

    /// <summary>Seconds since the jump effect started.</summary>
    private float jumpScale;
    private Vector3 jumpTargetPosition;
    private Vector3 jumpMiddlePosition;
    private SceneObject? jumpVFX;

    /// <summary>
    /// Moves the ship to a galaxy and opens that galaxy on arrival, or at once if the ship is already there.
    /// </summary>
    public void MoveShipToGalaxy(int galaxyId)
    {
        if (!Model.TryGetGalaxyLocationDataById(galaxyId, out var place))
        {
            return;
        }

        if (isCreateShip)
        {
            CreateShip(); // now, because creating it on the next frame would cancel the movement
        }

        if (curLocationData.m_galaxyId == 0)
        {
            curLocationData = place; // the ship has no start position yet
        }

        if (place == curLocationData && !isMoving)
        {
            targetLocationData = place;
            OnMoveEndCallback();
        }
        else if (place != targetLocationData)
        {
            SetOut(place);
        }
    }

    private void SetOut(ReprisalMapGalaxyLocationData place)
    {
        (isMoving, targetLocationData, targetPosition) = (true, place, GetGalaxyLeftPosition(place));
        isJumping = place != curLocationData // no jump if it only turns back to where it started
            && !Model.IsGalaxyNeighbour(curLocationData.m_galaxyId, place.m_galaxyId);
        HideJumpVFX();
        if (isJumping)
        {
            Camera.SetFocusPos(nowPosition, isFollowMoveDFleet: false);
            var way = Maths.Normalize(targetPosition - nowPosition);
            (jumpStep, jumpTargetPosition) = (0, targetPosition);
            jumpMiddlePosition = jumpTargetPosition - way * JUMP_DISTANCE;
            targetPosition = nowPosition + way * JUMP_DISTANCE;
            moveShip?.UpdatePosition(nowPosition);
            if (way != default)
            {
                moveShip?.UpdateRotation(Maths.LookRotation(way));
            }
        }

        moveSpeed = Vector3.Distance(nowPosition, targetPosition) / (isJumping ? JUMP_MOVE_TIME : MOVE_TIME);
    }

    private void TickMove()
    {
        if (!isMoving)
        {
            return;
        }

        if (Vector3.DistanceSquared(nowPosition, targetPosition) > 1f)
        {
            nowPosition = Maths.MoveTowards(nowPosition, targetPosition, Clock.Delta * moveSpeed);
        }
        else if (isJumping)
        {
            TickJump();
            return;
        }
        else
        {
            (isMoving, nowPosition) = (false, targetPosition);
            OnMoveEndCallback();
        }

        moveShip?.UpdatePosition(nowPosition);
        var way = Maths.Normalize(targetPosition - nowPosition);
        if (way != default)
        {
            nowRotation = Maths.Nlerp(nowRotation, Maths.LookRotation(way), Clock.Delta * ROTATE_SPEED);
            moveShip?.UpdateRotation(nowRotation);
        }

        Camera.SetFocusPos(nowPosition, isFollowMoveDFleet: false);
    }

    private void TickJump()
    {
        switch (jumpStep)
        {
            case 0:
                ShowJumpVFX();
                (jumpStep, jumpScale) = (1, 0f);
                break;
            case 1:
                jumpScale += Clock.Delta;
                if (jumpScale >= JUMP_SHOW_VFX_TIME)
                {
                    jumpStep = 2;
                    Camera.SetFocusPos(jumpTargetPosition, isFollowMoveDFleet: false);
                }

                break;
            default:
                (isJumping, nowPosition, targetPosition) = (false, jumpMiddlePosition, jumpTargetPosition);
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
        jumpVFX ??= Make("Effect_Map_Halo_0002_Pre", ResPathTypeEnum.Map);
        jumpVFX?.Transform.LocalScale = new Vector3(JumpEffectSize);
        jumpVFX?.Transform.LocalPosition = nowPosition;
        jumpVFX?.Active = true;
    }

    private void HideJumpVFX() => jumpVFX?.Active = false;
}
