namespace Tarnesk;

// Fetching what is marked, in one call.
public partial class CacheDataService
{
    const int Many = 200;

    public delegate void OnResultDelegate();

    /// <summary>For a screen's own routine to wait on.</summary>
    public IEnumerator GetOrCheckCardsAll()
    {
        if (mDirtyCardIds.Count == 0) yield break;
        var ids = mDirtyCardIds.ToArray();
        var response = RpcService.Instance.ObtainResponse();
        yield return RpcService.Instance.CallWait(Commands.CardBox.GetCards(ids, false, true), response);
        var result = response.result;
        // Thousands of records take longer to read than a frame may last. A few are there at once, for whoever looks next.
        var records = ids.Length < Many ? Task.FromResult(Records(result)) : AssetBundle.ReadAside(() => Records(result));
        if (!records.IsCompleted) yield return records;
        // Cards that were marked meanwhile are still to be fetched, and all of them when nobody has waited.
        mDirtyCardIds.ExceptWith(ids);
        SetCapacities(result);
        Merge(records.Result);
        Forget(ids, result);
    }

    // Cards that are gone are left out of the reply.
    void Forget(long[] asked, JsonObject reply)
    {
        if (reply is not { IsCollection: true }) return;
        var gone = asked.Except(reply.Objects().Select(raw => raw.GetValue("card_seq_id", 0L))).ToHashSet();
        foreach (var cards in new[] { CardList, CrowList }) cards.RemoveAll(card => gone.Contains(card.cardSeqId));
    }

    /// <summary>Calls back after a fetch only; the marks stay.</summary>
    public void GetOrCheckCardsAll(OnResultDelegate _calllback, WaitHelper.Param _param = null)
    {
        if (mDirtyCardIds.Count == 0)
        {
            _param?.isDone = true;
            return;
        }
        var ids = mDirtyCardIds.ToArray();
        RpcService.Instance.Call(Commands.CardBox.GetCards(ids, false, true), result =>
        {
            UpdateCards(result);
            Forget(ids, result);
            _calllback?.Invoke();
            _param?.isDone = true;
        });
    }

    /// <summary>For a screen's own routine to wait on. The next reply tells anew which decks are marked.</summary>
    public IEnumerator GetOrCheckDecksAll(WaitHelper.Param _param = null)
    {
        var isNeeded = mDirtyDeckIds.Count > 0;
        _param?.needWait = isNeeded;
        if (isNeeded)
        {
            var response = RpcService.Instance.ObtainResponse();
            yield return RpcService.Instance.CallWait(Commands.Deck.Gets([.. mDirtyDeckIds], true), response);
            UpdateDecks(response.result);
        }
        yield return null;
    }

    public void GetOrCheckDecksAll(OnResultDelegate _calllback)
    {
        if (mDirtyDeckIds.Count == 0) return;
        RpcService.Instance.Call(Commands.Deck.Gets([.. mDirtyDeckIds], true), result =>
        {
            UpdateDecks(result);
            _calllback?.Invoke();
        });
    }
}
