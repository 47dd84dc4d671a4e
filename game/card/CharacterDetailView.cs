using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One hero in full, above the screen that asks.</summary>
public class CharacterDetailView : CardDetailBase
{
    public class Context : ViewContext
    {
        [Needed] public Card card;
        /// <summary>The list that the hero belongs to.</summary>
        public List<Card> cardAll;
        /// <summary>With the hero as changed here.</summary>
        public Action<Card> callback;
    }

    [Scene] Button closeButton;

    protected override string EquipFailure => "300829";

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (context.card == null)
        {
            ErrorService.Instance.ShowError(ErrorCode.Default, StrHelper.ConvertStr("300828"));
            yield break;
        }
        closeButton.Clicked += () => Close(() => context.callback?.Invoke(selectCard));
        Begin(context.cardAll ?? [context.card], context.card);
        yield return uiCharacter.UntilLoaded();
    }
}
