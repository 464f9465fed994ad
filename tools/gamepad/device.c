// A gamepad without a gamepad. Loaded into the game by LD_PRELOAD, it puts a device where the window library looks for one: a pipe named
// event0 in the folder $GAMEPAD, from which it reads what is pressed. See tools/picture.
#define _GNU_SOURCE
#include <dirent.h>
#include <dlfcn.h>
#include <fcntl.h>
#include <linux/input.h>
#include <stdarg.h>
#include <stdlib.h>
#include <string.h>

#define REAL(name) ((typeof(&name))dlsym(RTLD_NEXT, #name))

static const char folder[] = "/dev/input";
static const int buttons[] = {BTN_SOUTH, BTN_EAST, BTN_NORTH, BTN_WEST, BTN_TL, BTN_TR, BTN_SELECT, BTN_START, BTN_MODE, BTN_THUMBL, BTN_THUMBR};
static const int axes[] = {ABS_X, ABS_Y, ABS_Z, ABS_RX, ABS_RY, ABS_RZ, ABS_HAT0X, ABS_HAT0Y};
static int device = -1;

static void list(unsigned char *bits, const int *codes, size_t count)
{
    for (size_t i = 0; i < count; i++)
        bits[codes[i] / 8] |= 1 << codes[i] % 8;
}

static void describe_axis(int axis, struct input_absinfo *info)
{
    int is_trigger = axis == ABS_Z || axis == ABS_RZ, is_cross = axis == ABS_HAT0X || axis == ABS_HAT0Y;
    info->maximum = is_trigger ? 255 : is_cross ? 1 : 32767;
    info->minimum = is_trigger ? 0 : -info->maximum;
}

DIR *opendir(const char *path)
{
    return REAL(opendir)(strcmp(path, folder) ? path : getenv("GAMEPAD"));
}

int open(const char *path, int flags, ...)
{
    va_list more;
    va_start(more, flags);
    int mode = flags & (O_CREAT | O_TMPFILE) ? va_arg(more, int) : 0;
    va_end(more);
    if (strncmp(path, folder, strlen(folder)))
        return REAL(open)(path, flags, mode);

    // Also for writing: a pipe that nobody writes to would read as closed.
    char pipe[4096];
    strcat(strcpy(pipe, getenv("GAMEPAD")), path + strlen(folder));
    return device = REAL(open)(pipe, O_RDWR | O_NONBLOCK | O_CLOEXEC);
}

int ioctl(int file, unsigned long request, ...)
{
    va_list more;
    va_start(more, request);
    void *answer = va_arg(more, void *);
    va_end(more);
    if (file != device || device < 0)
        return REAL(ioctl)(file, request, answer);

    int number = _IOC_NR(request);
    memset(answer, 0, _IOC_SIZE(request));
    if (request == EVIOCGID)
        // The window library knows the buttons of a gamepad by these numbers.
        *(struct input_id *)answer = (struct input_id){BUS_USB, 0x045e, 0x028e, 0x0110};
    else if (number == _IOC_NR(EVIOCGBIT(0, 0)))
        list(answer, (int[]){EV_SYN, EV_KEY, EV_ABS}, 3);
    else if (number == _IOC_NR(EVIOCGBIT(EV_KEY, 0)))
        list(answer, buttons, sizeof buttons / sizeof *buttons);
    else if (number == _IOC_NR(EVIOCGBIT(EV_ABS, 0)))
        list(answer, axes, sizeof axes / sizeof *axes);
    else if (number >= _IOC_NR(EVIOCGABS(0)) && number <= _IOC_NR(EVIOCGABS(ABS_MAX)))
        describe_axis(number - _IOC_NR(EVIOCGABS(0)), answer);
    return 0;
}
