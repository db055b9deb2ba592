using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>
/// Lua allocator that limits the memory of scripts. If it refuses a request, Lua collects garbage and retries, then
/// raises an error. Needed in addition to <see cref="ScriptBudget"/>, because a single instruction can request gigabytes.
/// </summary>
internal sealed unsafe class ScriptMemory : IDisposable
{
    /// <summary>
    /// Number of allocated bytes after which the time limit is checked, because instructions on long strings are slow.
    /// </summary>
    private const long Glance = 64 * 1024 * 1024;

    private readonly Account* account = (Account*)NativeMemory.AllocZeroed((nuint)sizeof(Account));
    private string? place;

    /// <summary>Installs the allocator in a Lua state.</summary>
    /// <param name="state">A new state. Memory that it has already allocated stays valid.</param>
    /// <param name="limit">Limit in bytes.</param>
    public ScriptMemory(nint state, long limit)
    {
        nint context;
        account->Grant = (delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint>)Lua.GetAllocator(state, &context);
        (account->State, account->Context, account->Limit) = (state, context, limit);
        account->Used = Lua.Gc(state, Lua.CountKilobytes) * 1024L;
        Lua.SetAllocator(
            state, (nint)(delegate* unmanaged[Cdecl]<Account*, nint, nint, nint, nint>)&Allocate, (nint)account);
    }

    /// <summary>Error message for the last refused request. Null if it was granted.</summary>
    public string? Refusal => account->HasRefused
        ? $"{place}: stopped, because the scripts used more than {account->Limit / 1024} KB" : null;

    public void Forgive() => account->HasRefused = false;

    /// <summary>Frees the allocator's own data. Call after the state has been closed.</summary>
    public void Dispose() => NativeMemory.Free(account);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Allocate(Account* account, nint block, nint oldSize, nint newSize)
    {
        // For a new block, oldSize contains the type of the object instead of a size.
        var growth = newSize - (block == 0 ? 0 : oldSize);
        if (growth > 0 && ScriptTurn.IsScripts)
        {
            account->HasRefused = account->Used + growth > account->Limit;
            account->SinceGlance += growth;
            if (account->HasRefused || account->SinceGlance > Glance)
            {
                account->SinceGlance = 0;
                ScriptMachine.Of(account->State).Budget.AskSoon(canLook: block == 0);
            }

            if (account->HasRefused)
            {
                // The stack can't be read while it is being resized.
                ScriptMachine.Of(account->State).Memory.place = block == 0 ? LuaDebug.Place(account->State) : null;
                return 0;
            }
        }

        var granted = account->Grant(account->Context, block, oldSize, newSize);
        account->Used += granted != 0 || newSize == 0 ? growth : 0;
        return granted;
    }

    private struct Account
    {
        public nint State;
        public delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint> Grant;
        public nint Context;
        public long Used;
        public long SinceGlance;
        public long Limit;
        public bool HasRefused;
    }
}
