/*
 * Checks the order in which a state machine leaves and enters its states, including a change made
 * during Enter. Each RecordingState adds a plus sign on Enter and a minus sign on Exit to one
 * list, which is also the machine's owner, so the list shows the exact sequence.
 */
namespace FleetClient.Tests.Battles;

public class StateMachineTests
{
    private enum Place { Home, Road, Inn, Nowhere }

    private readonly List<string> calls = [];

    [Fact]
    public void StateMayChangeToTheNextOnEnter()
    {
        var machine = new StateMachine<List<string>, Place>(calls);
        machine.RegisterState(new RecordingState(Place.Home, machine));
        machine.RegisterState(new RecordingState(Place.Road, machine) { Next = Place.Inn });
        machine.RegisterState(new RecordingState(Place.Inn, machine) { IsEnding = true });
        machine.ChangeState(Place.Home, true);
        machine.ChangeState(Place.Road, true);
        Assert.Equal(["+Home", "-Home", "+Road", "-Road", "+Inn"], calls);
        // The last state is Road, not Home, because Road was fully entered before it passed on to
        // Inn.
        Assert.True(machine.LastStateIs(Place.Road));

        calls.Clear();
        machine.Update();
        machine.ChangeState(Place.Nowhere, true);
        // A change to a state that was not registered leaves the current one in place.
        Assert.Equal(Place.Inn, machine.CurState!.StateId);
        machine.ChangeState(Place.Inn, isRunLastStateExit: false);
        Assert.Equal(["-Inn", "+Inn"], calls);

        // Inn was entered from Inn, so the last state is Inn as well and rolling back leaves and
        // enters it again.
        Assert.True(machine.Rollback(isRunLastStateExit: true));
        Assert.Equal(["-Inn", "+Inn", "-Inn", "+Inn"], calls);
        machine.Destroy();
        Assert.False(machine.Rollback(true));
        Assert.Null(machine.CurState);
    }

    private sealed class RecordingState(Place id, StateMachine<List<string>, Place> machine) : SMState<List<string>, Place>
    {
        public Place? Next { get; init; }

        public bool IsEnding { get; init; }

        public override Place StateId => id;

        public override void Enter()
        {
            m_owner.Add($"+{id}");
            if (Next is { } next)
            {
                // Runs inside Enter, after the plus entry, so the machine must already treat this
                // state as current to be able to exit it.
                machine.ChangeState(next, true);
            }
        }

        public override bool Update() => IsEnding;

        public override void Exit() => m_owner.Add($"-{id}");
    }
}
