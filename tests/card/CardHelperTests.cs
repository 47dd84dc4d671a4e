using Tarnesk;

namespace Tests;

public class CardHelperTests
{
    // A villain, an eighth hero, another hero, a side figure, and what is no card.
    [Theory]
    [InlineData(41235671, 11215671, 11215671, 11235671, 11215671, 11235671)]
    [InlineData(11235671, 11215671, 11215671, 11235671, 11215671, 11235671)]
    [InlineData(11235672, 11235672, 11215672, 11235672, 11235672, 11235672)]
    [InlineData(21234672, 21234672, 21234672, 21234672, 11224672, 11224672)]
    [InlineData(21235671, 21215671, 21235671, 21235671, 11215671, 11225671)]
    [InlineData(1123567, 0, 0, 0, 0, 0)]
    public void FindsTheCardWhosePicturesAreUsed(long id, long first, long old, long image3d, long motion, long image) => Assert.Equal(
        (first, old, image3d, motion, image),
        (CardHelper.ConvertGeneration1(id), CardHelper.ConvertGeneration1Old(id), CardHelper.ConvertGeneration1Image3d(id),
            CardHelper.ConvertGeneration1Image3dMotion(id), CardHelper.ConvertGeneration1Image3dImage(id)));
}
