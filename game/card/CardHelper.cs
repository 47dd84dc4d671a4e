namespace Tarnesk;

// What the digits of a card id say, and which pictures, voices and motions a card shares with another one.
public static class CardHelper
{
    public static bool IsEvil(long cardId) => new CardIdInfo(cardId).IsEvil;
    public static bool IsBoss(long cardId) => new CardIdInfo(cardId).IsBoss;
    public static bool IsUnique(long cardId) => new CardIdInfo(cardId) is { IsNpc: true } or { IsEvil: true } or { IsBoss: true };
    public static bool IsVarore(long cardId) => new CardIdInfo(cardId).IsVarore;
    public static bool IsGeneration1(long cardId) => $"{cardId}".EndsWith(CardIdInfo.Generation1, StringComparison.Ordinal);

    // The card whose pictures and voices it uses.
    public static long ConvertGeneration1(long cardId) => Convert(cardId, villain: true, eight: true);
    public static long ConvertGeneration1New(long cardId) => ConvertGeneration1(cardId);
    public static long ConvertGeneration1Image3d(long cardId) => Convert(cardId, villain: true);
    public static long ConvertGeneration1Image3dMotion(long cardId) => Convert(cardId, npc: true, villain: true, eight: true);
    public static long ConvertGeneration1Image3dImage(long cardId) => Convert(cardId, npc: true, villain: true);

    public static long ConvertGeneration1Old(long cardId)
    {
        var id = new CardIdInfo(Convert(cardId, villain: true));
        if (id is { IsHero: true, Rarity: '5' }) id.Generation = '1';
        return id.ToId();
    }

    static long Convert(long cardId, bool npc = false, bool villain = false, bool eight = false)
    {
        var id = new CardIdInfo(cardId);
        if (npc && id.IsNpc) (id.Generation, id.Category) = ('2', CardIdInfo.CategoryHero);
        if (villain && id.IsVillain) id.Category = CardIdInfo.CategoryHero;
        if (eight && id.IsEight) id.Generation = '1';
        return id.ToId();
    }

    public class CardIdInfo
    {
        public const char CategoryHero = '1', CategoryNpc = '2', CategoryEvil = '3', CategoryVillain = '4', CategoryBoss = '5';
        public const string Generation1 = "5001";

        readonly char[] array;

        public CardIdInfo(long cardId)
        {
            var text = cardId.ToString(CultureInfo.InvariantCulture);
            if (text.Length == 8) array = text.ToCharArray();
            else Log.Info("CardHelper ID有问题 cardIdStr = " + text);
        }

        public bool IsValid => array != null;

        public char Category { get => GetChar(0); set => SetChar(0, value); }
        public char Generation { get => GetChar(3); set => SetChar(3, value); }
        public char Rarity { get => GetChar(4); set => SetChar(4, value); }

        public bool IsHero => Category == CategoryHero;
        public bool IsNpc => Category == CategoryNpc;
        public bool IsEvil => Category == CategoryEvil;
        public bool IsVillain => Category == CategoryVillain;
        public bool IsBoss => Category == CategoryBoss;
        public bool IsEight => Rarity == '5' && GetChar(7) == '1';
        public bool IsVarore => ToId() == 10146001;

        public char GetChar(int index) => IsValid ? array[index] : ' ';
        public long ToId() => IsValid && long.TryParse(array, CultureInfo.InvariantCulture, out long id) ? id : 0;

        void SetChar(int index, char value)
        {
            if (IsValid) array[index] = value;
        }
    }
}
