using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>
/// Lua allocator that limits the memory of scripts. If it refuses a request, Lua collects garbage and retries, then
/// raises an error. Needed in addition to <see cref="ScriptBudget"/>, because a single instruction can request gigabytes.
/// </summary>
internal sealed unsafe class ScriptAllocator : IDisposable
{
    /// <summary>
    /// Number of allocated bytes after which the time limit is checked, because instructions on long strings are slow.
    /// </summary>
    private const long BytesBetweenChecks = 64 * 1024 * 1024;

    private readonly Account* account = (Account*)NativeMemory.AllocZeroed((nuint)sizeof(Account));
    private string? scriptPosition;

    /// <summary>Installs the allocator in a Lua state.</summary>
    /// <param name="state">A new state. Memory that it has already allocated stays valid.</param>
    /// <param name="limit">Limit in bytes.</param>
    public ScriptAllocator(nint state, long limit)
    {
        nint context;
        account->BaseAllocator = (delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint>)Lua.GetAllocator(state, &context);
        (account->State, account->Context, account->Limit) = (state, context, limit);
        account->Used = Lua.Gc(state, Lua.CountKilobytes) * 1024L;
        Lua.SetAllocator(
            state, (nint)(delegate* unmanaged[Cdecl]<Account*, nint, nint, nint, nint>)&Allocate, (nint)account);
    }

    /// <summary>Error message for the last refused request. Null if it was granted.</summary>
    public string? LimitError => account->IsLimitExceeded
        ? $"{scriptPosition}: stopped, because the scripts used more than {account->Limit / 1024} KB" : null;

    public void ClearLimitError() => account->IsLimitExceeded = false;

    /// <summary>Frees the allocator's own data. Call after the state has been closed.</summary>
    public void Dispose() => NativeMemory.Free(account);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Allocate(Account* account, nint block, nint oldSize, nint newSize)
    {
        // For a new block, oldSize contains the type of the object instead of a size.
        var growth = newSize - (block == 0 ? 0 : oldSize);
        if (growth > 0 && ScriptTurn.IsRunningScripts)
        {
            account->IsLimitExceeded = account->Used + growth > account->Limit;
            account->BytesSinceCheck += growth;
            if (account->IsLimitExceeded || account->BytesSinceCheck > BytesBetweenChecks)
            {
                account->BytesSinceCheck = 0;
                ScriptMachine.FromState(account->State).Budget.CheckAtNextInstruction(canReadStack: block == 0);
            }

            if (account->IsLimitExceeded)
            {
                // The stack can't be read while it is being resized.
                ScriptMachine.FromState(account->State).Memory.scriptPosition =
                    block == 0 ? LuaDebug.GetPosition(account->State) : null;
                return 0;
            }
        }

        var result = account->BaseAllocator(account->Context, block, oldSize, newSize);
        account->Used += result != 0 || newSize == 0 ? growth : 0;
        return result;
    }

    private struct Account
    {
        public nint State;
        public delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint> BaseAllocator;
        public nint Context;
        public long Used;
        public long BytesSinceCheck;
        public long Limit;
        public bool IsLimitExceeded;
    }
}
