using Tarnesk;

namespace Desktop;

public static partial class Samples
{
    static ViewContext PullOutConfirmView() => new PullOutConfirmView.Context { boxes = new() { [1] = 7, [2] = 3, [3] = 1, [4] = 0 } };
}
